#include "game/screens/spells/dialog_skills.h"

#include <algorithm>

#include "engine/widgets/scroll_view.h"
#include "game/core/data_json.h"
#include "game/rules/player/user_notify.h"
#include "game/screens/spells/skill_node.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

void cDialogSkills::onEnter() {
    cDialog::onEnter();
    onPressAlways("btnBack", [this] { hide(); });
    show();
    addSkills();
    cSingleton<cUserNotify>::GetInstance()->setNewBag(false);
}

void cDialogSkills::addSkills() {
    auto* list = getUI()->find<ScrollView>("root/list_item");
    if (!list) return;
    std::vector<const ulo::Json*> items;
    for (const ulo::Json& item : cDataJson::getJson(json_items)) items.push_back(&item);
    std::ranges::stable_sort(items, {}, [](const ulo::Json* item) { return item->toInt("stage_unlock"); });
    for (const ulo::Json* item : items) {
        Node* node = layouts().createOnlyNodeWithURL("dialogs/skills/skill_node.csb");
        list->addChild(node);
        auto* row = node->obtain<cSkillNode>();
        row->_callBackUpgrade = [this] { refesh(); };
        row->loadSkill(std::string(item->getKeyName()));
        _rows.emplace_back(row);
    }
    cGameUtils::reArrangeVertical(list, {}, {});
    LobbyLesson::checkDoneTask(TASK_PAGE_SHOWN);
}

void cDialogSkills::refesh() {
    for (auto& row : _rows)
        if (row) row->refesh();
}

Widget* cDialogSkills::getBtnUp(int row) const {
    return _rows.at(size_t(row))->getBtnUp();
}

void cDialogSkills::setFree(int row) {
    _rows.at(size_t(row))->setFree();
}

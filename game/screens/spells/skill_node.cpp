#include "game/screens/spells/skill_node.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/goods/material.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/spells/item_ig.h"
#include "game/rules/spells/user_item.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"

void cSkillNode::onAdd() {
    if (auto* button = getBtnUp()) button->onClick([this] { upgrade(); });
    for (const char* event : {event_materials_changed, event_gold_added, event_gold_reduced})
        owner()->listen(event, [this](auto&) { refesh(); });
}

Widget* cSkillNode::getBtnUp() const {
    return owner()->find<Widget>("node_up/btnUp");
}

void cSkillNode::refesh() {
    if (!_itemId.empty()) loadSkill(_itemId);
}

void cSkillNode::loadSkill(const std::string& itemId) {
    _itemId = itemId;
    cItemIG item(itemId);
    bool isOpen = item.isStageAcquire();
    for (const char* part : {"node_up", "lblName", "level", "slot_unlock"}) showPart(owner(), part, isOpen);
    showPart(owner(), "sprQuestion", !isOpen);
    showPart(owner(), "ic_new", false);
    if (!isOpen)
        return setPartText(
            owner(), "lblDesc",
            format(cText::getText(text_main, "txt_unlock_at_stage"), item.getStageRequire() + 1));

    setPartText(owner(), "lblName", item.getName());
    setPartText(owner(), "level/lblCurLevel", std::to_string(item.getCurLevel()));
    if (auto* label = owner()->find<Text>("lblDesc")) label->setMarkedText("#6E4112#" + item.getDesc());
    setPartPicture(owner(), "slot_unlock/icon", item.getIconUrl());
    auto* items = cSingleton<cUserItem>::GetInstance();
    if (items->isNewItem(itemId)) {
        showPart(owner(), "ic_new");
        items->setNewItem(itemId, false);
    }
    if (showPart(owner(), "node_up", item.getCurLevel() < cItemIG::kHighest)) loadPrice();
}

void cSkillNode::loadPrice() {
    cItemIG item(_itemId);
    cUnitContent price = item.getCurPrice(), material = item.getCurPriceMaterial();
    setPartPicture(owner(), "node_up/gold/ic", price.getSimpleIconUrl());
    bool isPaid = _isFree || item.isCanUpgrade();
    setPartText(owner(), "node_up/gold/lblPrice",
                _isFree ? cText::getText(text_ui, "free") : cUtils::ConvertDotNumber(price._amount, "."));
    if (auto* label = owner()->find<Text>("node_up/gold/lblPrice"))
        label->setTextColor(isPaid ? colours::kWhite : colours::kRed);
    setPartPicture(owner(), "node_up/material/ic", material.getIconUrl());
    int held = player().getMaterial()->getNumMaterial(material.getId());
    if (auto* label = owner()->find<Text>("node_up/material/lblPrice"))
        label->setMarkedText(format("%s%d/#FFFFFF#%d", material.isCanBuy(1) ? "#2AFF00#" : "#FF0000#", held,
                                    material._amount));
    if (auto* button = getBtnUp()) button->setBright(material.isCanBuy(1) && isPaid);
}

void cSkillNode::setFree() {
    _isFree = true;
    refesh();
}

void cSkillNode::upgrade() {
    cItemIG item(_itemId);
    if (!item.upgradeSkill(_isFree)) return cSound::playClick();
    _isFree = false;
    cSound::playSFX("sounds/achievement.mp3");
    if (auto callback = _callBackUpgrade) callback();
    LobbyLesson::checkDoneTask(TASK_PAGE_USED);
}

#include "game/screens/boosts/dialog_boost_item.h"

#include "engine/widgets/scroll_view.h"
#include "game/core/data_json.h"
#include "game/core/sound.h"
#include "game/screens/boosts/boost_detail.h"
#include "game/screens/boosts/item_boost_node.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

void cDialogBoostItem::onEnter() {
    setAround({.banner = true});
    cDialog::onEnter();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_item_boost]);
    if (Node* place = getUI()->find("boost_detail")) _detail = place->obtain<cBoostDetail>();
    for (const char* path : {"bg", "root/btnBack"}) onPress(path, [this] { hide(); });
    loadListBoostItem();
    _callBackShow = [] { LobbyLesson::checkDoneTask(TASK_PAGE_SHOWN); };
    show();
}

void cDialogBoostItem::onExit() {
    cDialog::onExit();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_lobby]);
}

void cDialogBoostItem::loadListBoostItem() {
    auto* list = getUI()->find<ScrollView>("root/scrollview");
    if (!list) return;
    for (const ulo::Json& boost : cDataJson::getJson(json_boost_item)) {
        Node* node = layouts().createNodeWithURL("dialogs/item_boost/item_boost_buy_2.csb");
        list->addChild(node);
        auto* row = node->obtain<cItemBoostNode>();
        row->_callBackInfo = [this](cItemBoostNode* asked) {
            cSound::playClick();
            Node* button = asked->owner()->find("root/btnInfo");
            if (_detail && button) _detail->showBoost(asked->getId(), button->worldPosition());
        };
        row->setItemBoost(std::string(boost.getKeyName()));
        _rows.emplace_back(row);
    }
    cGameUtils::reArrangeHorizontal(list, {}, 0, 0);
}

cDialog* cDialogBoostItem::reload() {
    for (auto& row : _rows)
        if (row) row->reload();
    return this;
}

Node* cDialogBoostItem::getBtnAds() const {
    for (auto& row : _rows) {
        Node* button = row ? row->owner()->find("root/item/btnAds") : nullptr;
        if (button && button->isVisible()) return button->find("bg");
    }
    return nullptr;
}

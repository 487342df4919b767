#include "game/screens/goods/summary_gifts.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "engine/widgets/widget.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_level.h"
#include "game/screens/goods/dialog_level_up.h"
#include "game/screens/goods/dialog_unlock_new_cat.h"
#include "game/screens/goods/raid_gift_node.h"
#include "game/ui/game_utils.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"
#include "game/ui/resources_ex.h"

static constexpr float kNextIcon = 0.25f;  // seconds

void cSummaryGifts::onEnter() {
    cDialog::onEnter();
    setZ(OVER_WALLET);
    showPart(getUI(), "txtContinue", false);
    if (auto* background = getUI()->find<Widget>("bg")) background->onClick([this] { leave(); });
    _callBackShow = [this] {
        getActionUI()->playActionLoop("idle");
        setAround({.below = SCENE_HIDDEN});
    };
    _callBackClose = [this] { announceLevel(); };
    cUtils::autoAlignment(this);
    show();
}

void cSummaryGifts::announceLevel() {
    auto* level = cSingleton<cUserLevel>::GetInstance();
    if (!level->getIsUserLevelUp()) return;
    level->setIsUserLevelUp(false);
    createDialog<cDialogLevelUp>();
}

// --- The icons, in one row or two

void cSummaryGifts::load(const std::vector<cUnitContent>& gifts) {
    constexpr size_t kWide = 5, kMany = 15;
    cListUnitContent list;
    list._list = gifts;
    list.makeUnique();
    size_t count = list._list.size(), rows = std::min<size_t>((count + kWide - 1) / kWide, 2);
    for (size_t row = 0; row < rows; ++row)
        addRow(int(row), list._list, (count + rows - 1) / rows, count <= kMany ? 0.8f : 0.6f);
    if (rows == 1)
        if (Node* only = getUI()->find("list_gift_0")) cUtils::setPositionPercent(only, {50, 57});
    Node* prompt = getUI()->find("txtContinue");
    if (!prompt) return;
    cGameUtils::runActionHighLight(prompt, 0.8f, true, 0.75f);
    after(kNextIcon * float(_icons.size() + 1), "continue", [prompt] { prompt->setVisible(true); });
}

void cSummaryGifts::addRow(int row, const std::vector<cUnitContent>& gifts, size_t count, float scale) {
    Node* place = getUI()->find(format("list_gift_%d", row));
    if (!place) return;
    place->removeAllChildren();
    place->timelineMay.position = false;
    for (size_t end = std::min(_icons.size() + count, gifts.size()); _icons.size() < end;)
        place->addChild(createIcon(gifts[_icons.size()], scale));
    cUtils::alignCenter(place);
}

Node* cSummaryGifts::createIcon(const cUnitContent& gift, float scale) {
    auto* icon = cSingleton<cResourcesEx>::GetInstance()->createWithURL("nodes/list_gifts.csb");
    Node* node = icon->owner();
    node->setScale(scale);
    node->setSize({130, 130});
    node->setOpacity(0);
    node->run(act::sequence({act::delay(kNextIcon * float(_icons.size() + 1)), act::call([icon] {
                                 cSound::playSFX("sounds/itemGet.mp3");
                                 icon->setOpacity(255);
                                 icon->playActionNoLoop("show");
                             })}));
    _icons.emplace_back(icon);
    if (Node* cell = node->find("root/items")) {
        auto* filler = make<cRaidGiftNode>();
        cell->addComponent(filler);
        filler->loadGift(gift);
    }
    if (gift.getType() == content_army_unlock) _armyUnlockId = gift.getId();
    if (showPart(node, "root/icon_new", gift.isNew())) gift.setNew();
    return node;
}

void cSummaryGifts::leave() {
    Node* prompt = getUI()->find("txtContinue");
    if (!prompt || !prompt->isVisible() || isHiding()) return;
    cSound::playClick();
    for (auto& icon : _icons)
        if (icon) icon->playActionNoLoop("hide");
    sendEvent(event_notify, notify_tutorial);
    if (!_armyUnlockId.empty()) createDialog<cDialogUnlockNewCat>()->showUnlockArmy(_armyUnlockId);
    hide();
}

void cSummaryGiftsChest::setChestIcon(const std::string& picture) {
    Node* chest = getUI()->find("chest/chest");
    if (!chest) return;
    chest->timelineMay.picture = false;
    chest->setPicture(picture);
}

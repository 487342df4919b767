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
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"
#include "game/ui/node_effects.h"
#include "game/ui/resources_ex.h"

static constexpr float kSide = 130;  // of an icon

void cSummaryGifts::onEnter() {
    cDialog::onEnter();
    showPart(getUI(), "txtContinue", false);
    if (auto* background = getUI()->find<Widget>("bg")) background->onClick([this] { leave(); });
    _callBackShow = [this] {
        getActionUI()->playActionLoop("idle");
        setAround({.below = SCENE_HIDDEN});
    };
    _callBackClose = [this] { announceLevel(); };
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
    constexpr float kRoom = 780, kLongest = 3;  // points in a row, and seconds until all have come
    cListUnitContent list;
    list._list = gifts;
    list.makeUnique();
    size_t count = std::max<size_t>(list._list.size(), 1), rows = count > kWide ? 2 : 1;
    size_t inRow = (count + rows - 1) / rows;
    float scale = std::min(count <= kMany ? 0.8f : 0.6f, kRoom / (kSide * float(inRow)));
    _nextIcon = std::min(0.25f, kLongest / float(count));
    for (size_t row = 0; row < rows; ++row) addRow(int(row), list._list, inRow, scale);
    if (rows == 1)
        if (Node* only = getUI()->find("list_gift_0")) cUtils::setPositionPercent(only, {50, 57});
    Node* prompt = getUI()->find("txtContinue");
    if (!prompt) return;
    cGameUtils::runActionHighLight(prompt, 0.8f, true, 0.75f);
    after(_nextIcon * float(_icons.size() + 1), "continue", [prompt] { prompt->setVisible(true); });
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
    auto* icon = layouts().createWithURL("nodes/list_gifts.csb");
    Node* node = icon->owner();
    node->setScale(scale);
    node->setSize({kSide, kSide});
    node->setOpacity(0);
    node->run(act::sequence({act::delay(_nextIcon * float(_icons.size() + 1)), act::call([icon] {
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

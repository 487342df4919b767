/*
 * Shows the shop over the lobby and hides the dialogs that were visible, until it leaves the
 * scene. A table joins each shelf in the layout to the functions that supply its sales, and each
 * card's place on the shelf chooses its sale. Once the shelves are filled and arranged, other code
 * can scroll to gold or to diamonds.
 */
#include "game/dialogs/shop/dialog_shop_item.h"

#include <array>

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "game/content/market_detail.h"
#include "game/core/game_utils.h"
#include "game/core/utils.h"
#include "game/lobby/lobby.h"
#include "game/lobby/shop_item_ui.h"
#include "game/lobby/shop_ui_items.h"
#include "game/rules/chest.h"
#include "game/rules/shop_item.h"
#include "game/rules/shop_pack.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"

void cDialogShopItem::open() {
    if (!find<cDialogShopItem>()) createDialog<cDialogShopItem>();
}

void cDialogShopItem::onEnter() {
    cDialog::onEnter();
    setZ(2);  // below the wallet, and below what it opens
    qmxAdReward::hideAdBanner();
    qmxSDKv2::logScreen("Shop");
    // Comes before the shelves are filled, as the cards read their sales there.
    cShopItem::checkFreeShop();
    onPress("btnBack", [this] { hide(); });
    coverOthers();
    cUtils::autoAlignment(this);
    addShelves();
    if (Node* detail = getUI()->find("card_detail")) _detail = detail->obtain<cMarketDetail>();
    show();
}

void cDialogShopItem::onExit() {
    cDialog::onExit();
    sLobby::showLayout(true);
    // A covered dialog may be gone by now, hence the test. The others are reloaded, since
    // purchases may have changed what they show.
    for (auto& dialog : _covered) {
        if (!dialog) continue;
        dialog->setVisible(true);
        dialog->reload();
    }
}

void cDialogShopItem::coverOthers() {
    sLobby::showLayout(false);
    for (cDialog* dialog : _dialogList) {
        // Dialogs that are closing or already hidden are left out, or leaving the shop would bring
        // them back.
        if (dialog == this || dialog->isHiding() || !dialog->isVisible()) continue;
        dialog->setVisible(false);
        _covered.emplace_back(dialog);
    }
}

// --- The list

struct Shelf {
    const char* node;
    cSale (*getSale)(int place);
    // Null when the shelf has no separate face; its cards then get an empty content.
    cUnitContent (*getFace)(int place);
};
// The list's name is a template argument so that each shelf gets a plain function. A string
// literal cannot be such an argument, which is why the names below are static constants.
template <const char* const& list>
static cSale packOf(int place) {
    return cShopPack(list, place).getSale();
}
static constexpr const char *kChest = "chest", *kDiamond = "diamond", *kGold = "gold";
static constexpr std::array kShelves{
    Shelf{"shop_chest", &packOf<kChest>, nullptr},
    Shelf{"shop_summon", [](int place) { return cChestArmy(place).getSale(); },
          [](int place) { return cChestArmy(place).getGift(); }},
    Shelf{"shop_iap", &packOf<kDiamond>, nullptr},
    Shelf{"shop_gold", &packOf<kGold>, nullptr},
};

static void fill(const Node* list, const Shelf& shelf) {
    Node* cards = list->find(format("%s/card", shelf.node));
    // The layout decides how many cards there are; a place without goods is hidden.
    for (int place = 0; cards && place < int(cards->children().size()); ++place) {
        Node* card = cards->children()[size_t(place)];
        // The card receives a function, not a finished sale, so it can ask again later. Shelf
        // function and place are captured by value, as both must outlast this loop.
        auto getSale = [sell = shelf.getSale, place] { return sell(place); };
        card->setVisible(!getSale().goods._list.empty());
        card->obtain<cShopItemUI>()->load(getSale, shelf.getFace ? shelf.getFace(place) : cUnitContent());
    }
}

void cDialogShopItem::addShelves() {
    _list = getUI()->find<ScrollView>("root/list_shop");
    if (!_list) return;
    if (Node* deals = _list->find("shop_items")) _deals = deals->obtain<cShopUIItems>();
    for (const Shelf& shelf : kShelves) fill(_list, shelf);
    // Arranging comes after filling, when it is settled which cards are visible.
    cGameUtils::reArrangeVertical(_list, {cUtils::getSizeMore().width / 2, 0}, {});
    _list->jumpToPercentVertical(0);
}

void cDialogShopItem::scrollToGold() {
    scrollTo("shop_gold");
}
void cDialogShopItem::scrollToDiamond() {
    scrollTo("shop_iap");
}

void cDialogShopItem::scrollTo(const char* shelf) {
    Node* node = _list ? _list->find(shelf) : nullptr;
    // The height that does not fit in the view. At zero or less there is nothing to scroll, and
    // the division below would fail.
    float hidden = _list ? _list->innerSize().height - _list->size().height : 0;
    if (!node || hidden <= 0) return;
    // Positions count from the bottom, so this is the distance from the top of the list to the top
    // of the shelf. With 2000 inside, 800 visible and a shelf 300 high at 1100, it is 600 of 1200
    // hidden: 50 percent. Shelves near the end are held at 100.
    float above = _list->innerSize().height - node->position().y - node->size().height;
    _list->scrollToPercentVertical(std::min(100.f, above / hidden * 100), 0.75f, false);
}

void cDialogShopItem::playGiftDetail(const cUnitContent& item) {
    if (_detail) _detail->show(item);
}

// Null when the layout has no deals, or before the shelves are added.
Node* cDialogShopItem::getBtnClaimAdFree() const {
    return _deals ? _deals->getBtnAdFree() : nullptr;
}

#include "game/screens/shop/dialog_shop_item.h"

#include <array>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "engine/widgets/scroll_view.h"
#include "game/core/event_names.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/goods/chest.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/screens.h"
#include "game/rules/server/game_config.h"
#include "game/rules/shop/shop_item.h"
#include "game/rules/shop/shop_pack.h"
#include "game/rules/shop/special_offer.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/shop/market_detail.h"
#include "game/screens/shop/shop_item_ui.h"
#include "game/screens/shop/shop_ui_items.h"
#include "game/screens/shop/special_offer_node.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/node_arrangement.h"

void cDialogShopItem::open() {
    if (!cGameUtils::checkIsBanned()) bring<cDialogShopItem>();
}

void cDialogShopItem::onEnter() {
    cDialog::onEnter();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_shop]);
    cShopItem::checkFreeShop();
    onPress("btnBack", [this] { hide(); });
    addShelves();
    if (Node* detail = getUI()->find("card_detail")) _detail = detail->obtain<cMarketDetail>();
    _callBackShow = [] { LobbyLesson::checkDoneTask(TASK_PAGE_SHOWN); };
    show();
}

void cDialogShopItem::onExit() {
    cDialog::onExit();
    int below = _dialogList.empty() ? int(screen_lobby) : _dialogList.back()->getID();
    if (below > 0) qmxSDKv2::logScreen(SCREEN_NAME[size_t(below)]);
}

// --- The list

namespace {
struct Shelf {
    const char* node;
    cSale (*getSale)(int place);
    cUnitContent (*getFace)(int place);
};
}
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
    for (int place = 0; cards && place < int(cards->children().size()); ++place) {
        Node* card = cards->children()[size_t(place)];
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
    onPressAlways("root/list_shop/shop_premium/touch", [] { Screens::open("pass"); });
    setPartText(_list, "shop_premium/touch/price_money/lblPrice",
                cPvPUser::getPassSale().price.getPriceIAP());
    loadSpecialOffer();
    listen(event_notify, [this](const Event& event) {
        if (event.text == notify_shop) loadSpecialOffer();
    });
    listen(event_army_unlocked, [this](const Event&) {  // nobody needs an offer for a cat that is here
        cSingleton<cSpecialOffer>::GetInstance()->checkSpecial();
        loadSpecialOffer();
    });
    listen(event_pass_changed, [this](auto&) { loadSpecialOffer(); });
    _list->jumpToPercentVertical(0);
}

void cDialogShopItem::loadSpecialOffer() {
    Node* row = _list ? _list->find("node_special/list_special") : nullptr;
    if (!row) return;
    row->removeAllChildren();
    for (const cSpecialOfferObj& offer : cSingleton<cSpecialOffer>::GetInstance()->getListSpecial()) {
        if (!cSpecialOffer::getSale(offer.group, offer.id).isOnSale()) continue;
        row->addChild(cSpecialOfferNode::createNode(offer.group, offer.id));
    }
    bool hasOffers = !row->children().empty();
    cGameUtils::reArrangeHorizontal(row, {}, 0, 0);
    if (row->children().size() == 1) row->children()[0]->setPosition({});
    showPart(_list, "node_special", hasOffers);
    showPart(_list, "shop_premium", !arena().isBattlePass());
    player().getShopItem()->setSpecialOffer(hasOffers);
    cGameUtils::reArrangeVertical(_list, {cUtils::getSizeMore().width / 2, 0}, {});
}

void cDialogShopItem::scrollToGold() {
    scrollTo("shop_gold");
}
void cDialogShopItem::scrollToDiamond() {
    scrollTo("shop_iap");
}

void cDialogShopItem::scrollTo(const char* shelf) {
    Node* node = _list ? _list->find(shelf) : nullptr;
    float hidden = _list ? _list->innerSize().height - _list->size().height : 0;
    if (!node || hidden <= 0) return;
    float above = _list->innerSize().height - node->position().y - node->size().height;
    _list->scrollToPercentVertical(std::min(100.f, above / hidden * 100), 0.75f, false);
}

void cDialogShopItem::playGiftDetail(const cUnitContent& item) {
    if (_detail) _detail->show(item);
}

Node* cDialogShopItem::getBtnClaimAdFree() const {
    return _deals ? _deals->getBtnAdFree() : nullptr;
}

void cDialogShopItem::setFreeDeal() {
    if (_deals) _deals->setFree();
}

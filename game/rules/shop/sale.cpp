#include "game/rules/shop/sale.h"

#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/goods/chest.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/screens.h"
#include "game/rules/season/event_season_obj.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/black_market.h"
#include "game/rules/shop/lobby_special.h"
#include "game/rules/shop/misc.h"
#include "game/rules/shop/reports.h"
#include "game/rules/shop/shop_item.h"
#include "game/rules/shop/shop_pack.h"
#include "game/rules/shop/skip_ads.h"
#include "game/rules/shop/special_offer.h"
#include "game/rules/shop/store_orders.h"
#include "game/rules/shop/wallet_pause.h"
#include "game/services/attribution.h"
#include "game/services/iap_utils.h"

static cSkipAds& tickets() {
    return *player().getSkipAds();
}

namespace {
struct Seller {
    std::string_view name;
    bool (*isOnSale)(const std::string& what);  // still; what is paid for is delivered in any case
    void (*sold)(const std::string& what);
    std::string_view placement = name;  // in the analytics
    bool isFirstPayment = true;         // for the reports on who begins to pay
};
}
static bool isAlwaysOnSale(const std::string&) {
    return true;
}
static constexpr std::array kSellers{
    Seller{"black_market", &cBlackMarket::isOnSale, &cBlackMarket::sold},
    Seller{"buy_event", [](auto& gift) { return cEventSeasonObj(gift).isOpen(); }, [](auto&) {}},
    Seller{"chest", &isAlwaysOnSale, &cShopPack::soldChest},
    Seller{"chest_army", &cChestArmy::isOnSale, &cChestArmy::sold},
    Seller{"diamond", &isAlwaysOnSale, &cShopPack::soldDiamond},
    Seller{"pass_ads", [](auto&) { return tickets().getTimeSpecialOfferLeft() > 0; },
           [](auto&) { tickets().buyed(); }},
    Seller{"shop_free", &cShopItem::isFreeOnSale, &cShopItem::soldFree},
    Seller{"shop_random", &cShopItem::isDealOnSale, &cShopItem::soldDeal},
    Seller{"special_lobby", &cLobbySpecial::isOnSale, &cLobbySpecial::sold, "special_offer"},
    Seller{"special_offer", &cSpecialOffer::isOnSale, &cSpecialOffer::sold, "special_shop"},
    Seller{"vip", &isAlwaysOnSale, [](auto&) {}, "vip", false},
};

static const Seller* sellerOf(std::string_view text, std::string& whatOut) {
    size_t end = std::min(text.find(':'), text.size());
    whatOut = text.substr(std::min(end + 1, text.size()));
    auto found = std::ranges::find(kSellers, text.substr(0, end), &Seller::name);
    return found == kSellers.end() ? nullptr : &*found;
}

// Answers what it was: for a surprise, what has been drawn.
static cListUnitContent give(cListUnitContent goods, const std::string& seller) {
    for (cUnitContent& good : goods._list)
        if (good.getType() == content_random)
            good = cGiftGroupRandom(good.getId()).getGift(good._amount).value_or(good);
    goods.acquireAll();
    std::string what;
    if (auto* one = sellerOf(seller, what)) one->sold(what);
    return goods;
}

// What can be had once.
static bool isOwned(const cUnitContent& good) {
    if (good.isEqual(cUnitContent("misc:battle_pass:1"))) return arena().isBattlePass();
    if (good.isEqual(cUnitContent("misc:remove_ads:1"))) return cMisc::isRemoveAds();
    if (good.getType() != content_army_unlock) return false;
    const cArmyData* army = armies().getArmy(good.getId());
    return army && army->getCurLevel() > 0;
}

bool cSale::isOnSale() const {
    std::string what;
    auto* one = sellerOf(seller, what);
    return !goods._list.empty() && std::ranges::none_of(goods._list, isOwned) &&
           (!one || one->isOnSale(what));
}

void cSale::close(Callback closed) const {
    if (!isOnSale()) {
        if (closed) closed(false);
        return;
    }
    if (!ad.empty()) return showAd(std::move(closed));
    if (price.isIAP()) return StoreOrders::ask(*this, std::move(closed));
    cWalletPause walletPause;
    bool isPaid = price.payOrTell();
    if (isPaid) Screens::showRewards(give(goods, seller));
    if (closed) closed(isPaid);
}

void cSale::showAd(Callback closed) const {
    auto reward = [sale = *this, closed](bool isSkipped) {
        bool isSold = sale.isOnSale();  // a second tap finds it gone
        cListUnitContent given = isSold ? give(sale.goods, sale.seller) : cListUnitContent();
        if (!isSkipped) {
            qmxAppflyer::trackEvent("in_app_advertise", "ad_reward", sale.ad);
            cGameUtils::trackIAA("ad_reward", "buy_" + sale.ad, "in_app_advertise");
        }
        cGameUtils::afterAd(isSkipped, [given, closed, isSold] {
            if (isSold) Screens::showRewards(given);
            if (closed) closed(isSold);
        });
    };
    if (isAdLeftOut) return reward(true);
    auto left = [closed] {
        if (closed) closed(false);
    };
    if (!cGameUtils::watchAd(reward, left)) left();
}

// --- For real money

void cSale::report(const std::string& sku) const {
    std::string product = IAP_Utils::GetProduct(sku), what;
    auto* one = sellerOf(seller, what);
    if (!one || one->isFirstPayment) cGameUtils::trackingFirstPayment();
    cGameUtils::trackIAP(one ? std::string(one->placement) : seller, product);
    if (float dollars = IAP_Utils::GetDollars(product); dollars > 0)
        qmxAppflyer::trackRevenue(dollars, product, sku, "USD");
}

cListUnitContent cSale::deliver(const std::string& sku) const {
    cListUnitContent given = goods;
    int diamonds = cShopPack::getDiamondsFor(IAP_Utils::GetDollars(IAP_Utils::GetProduct(sku)));
    if (diamonds > 0 && std::ranges::any_of(goods._list, isOwned))
        given._list = {{"money", "diamond", diamonds}};
    return give(given, seller);
}

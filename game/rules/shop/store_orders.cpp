#include "game/rules/shop/store_orders.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "engine/services/bridge.h"
#include "engine/services/settings.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/screens.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/shop_pack.h"
#include "game/services/attribution.h"
#include "game/services/iap_utils.h"
#include "game/services/qmx_account.h"
#include "game/ui/colours.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/messages.h"

// --- What is written down. An order stays after a no, and after a yes, since the player may have paid twice.

static std::string orderKey(const std::string& sku) {
    return "store_order_" + sku;
}

static std::string paidKey(const std::string& sku) {
    return "store_paid_" + sku;  // "order payment" to be delivered, one a line
}

// In place of an order of another device or save: diamonds, as the shop sells them to who gets them.
static constexpr const char* kElsewhere = "elsewhere";
static constexpr const char* kUnsynced = "store_unsynced";  // "sku order payment again" since the last sync

static std::string syncedKey() {  // the same before it: another phone may have replaced the account's copy
    return "store_synced_" + qmxAccount::getEmail();
}

static bool isCopySent = false;  // to the server, with all that is unsynced

static std::string doneKey(const std::string& payment) {
    return "store_done_" + payment;
}

static void addLine(const std::string& key, const std::string& line) {
    std::string lines = Settings::get().text(key);
    Settings::get().setText(key, lines.empty() ? line : lines + "\n" + line);
}

// "seller|good|good"
[[nodiscard]] static bool writeDown(const std::string& sku, const cSale& sale) {
    std::string order = sale.seller;
    for (const cUnitContent& good : sale.goods._list) order += "|" + good.getRewardInfo();
    Settings::get().setText(orderKey(sku), order);
    return Settings::get().commitForSure();
}

// None for what isn't diamonds.
static cSale diamondSale(const std::string& sku) {
    for (int pack = 0; pack < cDataJson::getJson(json_shop).at("diamond").size(); ++pack)
        if (cSale sale = cShopPack("diamond", pack).getSale();
            IAP_Utils::GetPackageSKU(sale.price.getValue()) == sku)
            return sale;
    return {};
}

static cSale saleOf(const std::string& sku, const std::string& order) {
    if (order == kElsewhere) return diamondSale(sku);
    size_t end = std::min(order.find('|'), order.size());
    std::string seller = order.substr(0, order.find_first_of(";|"));  // older ones have the price behind it
    return {{}, cListUnitContent(order.substr(std::min(end + 1, order.size()))), seller};
}

// Each save notes its payments: one that was loaded may have this one, too.
static cListUnitContent deliverOnce(const std::string& sku, std::string_view paid) {
    auto words = cUtils::cut(paid, " ");
    words.resize(3);
    std::string order(words[0]), payment(words[1]);
    if (payment.empty()) payment = cUtils::generateUUID();  // as older games left it, and some stores do
    cDataSet& save = *cDataBase::getTable(db_shop_item);
    if (save.getBool("paid_" + payment)) return {};
    save.setBool("paid_" + payment, true);

    bool isFirst = words[2].empty(), isDiamonds = !diamondSale(sku).goods._list.empty();
    addLine(kUnsynced, format("%s %s %s again", sku, isDiamonds ? kElsewhere : order, payment));
    isCopySent = false;
    cSale sale = saleOf(sku, order);
    if (isFirst) sale.report(sku);
    return sale.deliver(sku);
}

// Grants all that has been paid for, and answers what it was.
static cListUnitContent deliverAll() {
    cListUnitContent all;
    bool isStarting = !balance().armyList();
    if (isStarting || cDataBase::isReplaced()) return all;  // the lobby comes back to it
    for (const std::string& sku : cUtils::split(IAP_Utils::GetListSKU(), ";")) {
        std::string orders = Settings::get().text(paidKey(sku));
        if (orders.empty()) continue;
        Settings::get().remove(paidKey(sku));
        for (std::string_view paid : cUtils::cut(orders, "\n")) {
            auto goods = deliverOnce(sku, paid)._list;
            all._list.insert(all._list.end(), goods.begin(), goods.end());
        }
    }
    if (!all._list.empty()) Settings::get().commitForSure();
    return all;
}

void StoreOrders::deliver() {
    Screens::showRewards(deliverAll());
}

// --- The store is asked for one thing at a time

static std::string askedSku;  // empty while it isn't
static std::function<void(bool)> whenAnswered;
static Weak<Scene> whereAsked;

static bool isAwaited() {  // not over a reload
    return !askedSku.empty() && whereAsked && whereAsked.get() == Loop::scene();
}

// The player sees the end of the waiting a second later.
static void answer(bool isSold, const cListUnitContent& goods) {
    askedSku.clear();
    auto closed = std::exchange(whenAnswered, nullptr);
    auto goOn = [=] {
        cGameUtils::hideWaitingNetwork(WaitsFor::Purchase);
        if (isSold) {
            Screens::showRewards(goods);
        } else {
            cGameUtils::showRefusal(cText::getText(text_main, "txt_transaction_failed"));
        }
        if (closed) closed(isSold);
    };
    if (Loop::scene()) Loop::scene()->run(act::sequence({act::delay(1), act::call(goOn)}));
}

[[nodiscard]] static bool makeRoomForPayment() {
    bool hasRoom = BridgeInbox::makeRoom();
    if (!hasRoom) cGameUtils::showWarning(cText::getText(text_main, "txt_save_refused"), colours::kRed);
    return hasRoom;
}

void StoreOrders::ask(const cSale& sale, std::function<void(bool)> closed) {
    if (isAwaited()) return;
    cGameUtils::showWaitingNetwork(WaitsFor::Purchase);
    if (auto* sign = cDialog::find<cDialogWaiting>()) sign->_callBackClose = [] { answer(false, {}); };
    whereAsked = Loop::scene();
    whenAnswered = std::move(closed);
    askedSku = IAP_Utils::GetPackageSKU(sale.price.getValue());
    bool isWritten = !askedSku.empty() && writeDown(askedSku, sale) && makeRoomForPayment();
    if (!isWritten || !sale.price.purchaseIAP()) answer(false, {});
}

// --- Its answers

// False when the payment is known, or nobody has ordered anything.
static bool notePayment(const std::string& sku, const std::string& payment) {
    Settings& notes = Settings::get();
    std::string order = notes.text(orderKey(sku));
    if (!payment.empty() && notes.flag(doneKey(payment))) return false;
    // Of what is sold once, a store may tell every new installation.
    if (order.empty() && !payment.empty() && !diamondSale(sku).goods._list.empty()) order = kElsewhere;
    if (order.empty()) {
        logWarning("the store sold what nobody has ordered: %s", sku);
        return false;
    }
    if (payment.empty()) {
        notes.remove(orderKey(sku));  // without a name for it, each order is paid once
    } else {
        notes.setFlag(doneKey(payment), true);
    }
    addLine(paidKey(sku), order + " " + cUtils::replaceString(payment, " ", "_"));
    return true;
}

void StoreOrders::copySent() {
    isCopySent = true;
}

void StoreOrders::copyTaken() {
    std::string lines = Settings::get().text(kUnsynced);
    if (!isCopySent || lines.empty()) return;
    addLine(syncedKey(), lines);
    Settings::get().remove(kUnsynced);
}

void StoreOrders::comeAlong() {
    std::string lines = Settings::get().text(kUnsynced) + "\n" + Settings::get().text(syncedKey());
    int unnamed = 0;  // older games noted only the SKU
    for (std::string_view line : cUtils::cut(lines, "\n")) {
        if (line.empty()) continue;
        std::string sku(line.substr(0, line.find(' '))),
            paid(line.substr(std::min(sku.size() + 1, line.size())));
        if (paid.empty()) paid = format("%s %s_%d again", kElsewhere, sku, ++unnamed);
        addLine(paidKey(sku), paid);
    }
}

static void onPaid(const std::string& sku, const std::string& payment) {
    constexpr const char* kPurchase = "q2md9k";  // as the advertising services know it
    qmxAdjust::trackEvent(kPurchase);
    if (!notePayment(sku, payment)) return;
    if (isAwaited() && sku == askedSku) return answer(true, deliverAll());
    Screens::tellInLobby(&StoreOrders::deliver);
}

void StoreOrders::listen() {
    BridgeInbox::listen("org/qmxSDK/qmxIAP.nativePurchaseSuccess", [](auto& arguments) {
        auto text = [&](size_t place) {
            auto* found = place < arguments.size() ? std::get_if<std::string>(&arguments[place]) : nullptr;
            return found ? *found : "";
        };
        constexpr size_t kSku = 0, kToken = 1, kOrder = 3;
        onPaid(text(kSku), text(kOrder).empty() ? text(kToken) : text(kOrder));
    });
    BridgeInbox::listen("org/qmxSDK/qmxIAP.nativePurchaseFail", [](auto&) {
        if (isAwaited()) answer(false, {});
    });
}

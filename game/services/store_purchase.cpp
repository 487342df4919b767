#include "game/services/store_purchase.h"

#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "engine/services/bridge.h"
#include "game/content/list_unit_content.h"
#include "game/core/data_base.h"
#include "game/core/game_utils.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/dialogs/gear/dialog_chest_claim.h"
#include "game/services/iap_utils.h"

static constexpr const char* kSku = "owed_purchase";
static constexpr const char* kGoods = "owed_goods";

static cDataSet* owed() {
    return cDataBase::getTable(db_misc);
}

void StorePurchase::listen() {
    using Arguments = BridgeInbox::Arguments;
    BridgeInbox::listen("org/qmxSDK/qmxIAP.nativePurchaseSuccess", [](const Arguments& answer) {
        if (auto* sku = answer.empty() ? nullptr : std::get_if<std::string>(&answer[0])) succeed(*sku);
    });
    BridgeInbox::listen("org/qmxSDK/qmxIAP.nativePurchaseFail", [](const Arguments&) { fail(); });
}

void StorePurchase::buy(const cUnitContent& price, const cListUnitContent& goods, Callback bought) {
    std::string sku = IAP_Utils::GetPackageSKU(price.getValue());
    if (!price.isIAP() || sku.empty()) return;
    std::string list;
    for (const cUnitContent& good : goods._list) list += (list.empty() ? "" : "|") + good.getRewardInfo();
    owed()->updateString(kGoods, list);
    owed()->updateString(kSku, sku);
    _bought = std::move(bought);
    cGameUtils::showWaitingNetwork();
    IAP_Utils::PurchaseProduct(price.getValue());
}

// The overlay stays for a moment, so that the store's own screen can go first.
static void endWaiting(StorePurchase::Callback then) {
    constexpr float kStoreLeaves = 1;
    if (!Loop::scene()) return;
    Loop::scene()->after(kStoreLeaves, "store_answer", [then = std::move(then)] {
        cGameUtils::hideWaitingNetwork();
        then();
    });
}

void StorePurchase::succeed(const std::string& sku) {
    if (sku.empty() || owed()->getString(kSku) != sku) return;
    cListUnitContent goods(owed()->getString(kGoods));
    owed()->updateString(kSku, "");
    goods.acquireAll();
    if (auto bought = std::exchange(_bought, nullptr)) bought();
    endWaiting([list = goods._list] { cDialogChestClaim::showRewards(list); });
}

void StorePurchase::fail() {
    owed()->updateString(kSku, "");
    _bought = nullptr;
    endWaiting([] { cGameUtils::showRefusal(cText::getText(text_main, "txt_transaction_failed")); });
}

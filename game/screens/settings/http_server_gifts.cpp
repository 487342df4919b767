// Gift codes.
#include <map>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_level.h"
#include "game/rules/screens.h"
#include "game/rules/server/data_sync.h"
#include "game/rules/server/form_text.h"
#include "game/rules/server/http_server.h"
#include "game/ui/dialogs/dialog_close.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/messages.h"

void cHttpServer::requestGiftCode(const std::string& code) {
    addCommand("gift_v2",
               format("gift_id=%s&platform=android&user_level=%d&client_version=%d", formValue(code),
                      cSingleton<cUserLevel>::GetInstance()->getCurLevel(), kClientVersion));
}

static void refuse(const char* reason) {
    cGameUtils::showRefusal(cText::getText(text_main, reason));
}

static void tell(const char* message) {
    Screens::tellInLobby(
        [=] { cDialog::createDialog<cDialogClose>()->setContent(cText::getText(text_main, message)); });
}

static bool isPardon(const std::vector<cUnitContent>& gifts) {
    return gifts.size() == 1 && gifts[0].getType() == content_misc && gifts[0].getId() == "cheat_time";
}

// Each code once on this device, whatever the server says.
static void redeem(const std::string& id, const std::string& text) {
    cDataSet& redeemed = *cDataBase::getTable(db_gift_code);
    if (redeemed.getInt(id) != 0) return refuse("txt_gift_code_used");
    redeemed.setInt(id, 1);
    cListUnitContent gifts(cUtils::replaceString(text, ";", "|"));  // the server's own way to join them
    if (gifts._list.empty()) return refuse("txt_gift_code_invalid");
    if (isPardon(gifts._list)) {
        gifts.acquireAll();
        return tell("txt_unbanned_acc");
    }
    cGameUtils::showAddUnitContent(gifts);
}

void cHttpServer::responseGiftCode(const ulo::Json& reply) {
    static const std::map<std::string, const char*> kRefusals{
        {"used", "txt_gift_code_used"},
        {"expired", "txt_gift_code_expired"},
        {"out_stock", "txt_gift_code_out_stock"},
    };
    cGameUtils::hideWaitingNetwork(WaitsFor::GiftCode);
    std::string status = reply.toString("status");
    if (status == "success") return redeem(reply.toString("gift_id"), reply.toString("gift"));
    if (status == "version_require") return tell("txt_force_update");
    if (status == "load_account")
        return Screens::tellInLobby([copy = cDataSync{"", reply.toString("account")}] { offer(copy, {}); });
    if (status == "level_require")
        return cGameUtils::showRefusal(
            format(cText::getText(text_main, "txt_gift_code_level_require"), reply.toInt("level_require")));
    auto refusal = kRefusals.find(status);
    refuse(refusal != kRefusals.end() ? refusal->second : "txt_gift_code_invalid");
}

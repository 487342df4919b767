// The copy of the save on the server. All that changes it, or asks for it, proves the player's sign-in.
#include <cstdlib>
#include <functional>

#include "engine/base/text.h"
#include "engine/scene/action.h"
#include "engine/scene/event.h"
#include "engine/services/settings.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/phrases.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/data_sync.h"
#include "game/rules/server/form_text.h"
#include "game/rules/server/http_server.h"
#include "game/rules/shop/store_orders.h"
#include "game/screens/lobby/lobby.h"
#include "game/services/qmx_account.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/colours.h"
#include "game/ui/dialogs/dialog_close.h"
#include "game/ui/dialogs/dialog_confirm.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/dialogs/dialog_yes_no.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/messages.h"
#include "game/ui/scene_system.h"

static std::string say(const char* key) {
    return cText::getText(text_main, key);
}

static std::string proof() {
    return "&session_id=" + cUserProfiler::getSessionId() + "&token=" + qmxAccount::getToken();
}

static constexpr const char* kTaken = "save_taken";  // the server's copy that this game goes on from
static int64_t sentCopy = 0;

// Of a copy, in which a server may have read blanks for "+". Another account may have the same.
static int64_t fingerprint(const std::string& copy) {
    return int64_t(
        std::hash<std::string>()(cUserProfiler::getUserEmail() + cUtils::replaceString(copy, " ", "+")));
}

void cHttpServer::forgetTakenCopy() {
    Settings::get().remove(kTaken);
}

void cHttpServer::syncAccount(const std::string& email, const std::string& userId, const std::string& data) {
    addCommand("sync_account", format("email_id=%s&user_id=%s&data=%s&client_ver=%d%s", formValue(email),
                                      userId, data, kClientVersion, proof()));
    StoreOrders::copySent();
    sentCopy = fingerprint(data);
}

void cHttpServer::reloadAccount(const std::string& email) {
    addCommand("load_account",
               format("email_id=%s&client_ver=%d%s", formValue(email), kClientVersion, proof()));
}

// --- The silent save, which also tells the server of a device whose clock is far off

static int64_t clockSkewAtLogin() {
    if (player().getTimeServerLogin() == 0) return 0;
    return std::abs(player().getTimeLocalLogin() + cUtils::MILLISECONDS_OF_1_1_2010 -
                    player().getTimeServerLogin());
}

static void noteSkew(int days) {
    cDataSet& user = *cDataBase::getTable(db_user);
    user.updateIncreaseInt("track_banned_time", 1, false);
    user.setInt("banned_time_shift", days, false);
    if (user.getInt("banned_time_leak_shift") < days) user.setInt("banned_time_leak_shift", days, false);
    user.setInt("banned_updated_time", cUtils::getCurTime(), false);
    user.save();
}

void cHttpServer::autoSave(const std::string& email, const std::string& userId) {
    std::string body =
        format("email_id=%s&user_id=%s&gold=%d&diamond=%d&crystal=%d", formValue(email), userId,
               player().getCurGold(), player().getCurDiamond(), player().getCurCrystal());
    if (int days = int(clockSkewAtLogin() / 86400); days >= 2) {
        LobbyLesson::leave();  // it would keep fingers from the warning, and comes again after it
        cDialog::createDialog<cDialogClose>()->setContent(say("txt_warning_cheat_time"));
        noteSkew(days);
        body += format("&time_banned_shift=%d", days);
    }
    addCommand("auto_save", body + "&data=" + cDataBase::getData() + proof());
}

// --- Replies

static cDataSync copyIn(const ulo::Json& reply) {
    std::string data = reply.toString("data_base");
    return {reply.toString("user_id"), data.empty() ? reply.toString("data") : data};
}

// In what is stored: the sets in memory are still those of the player before.
static void setOwner(const std::string& userId) {
    cDataSet user("db_user");
    user.load();
    user.updateString("user_id", userId);
}

// In place of all that is saved here. The game begins anew.
void cHttpServer::restore(const cDataSync& copy) {
    StoreOrders::comeAlong();  // first: both are kept, or neither
    if (!cDataBase::loadData(copy.data))
        return cGameUtils::showWarning(say("txt_load_acc_fail"), colours::kRed);
    cUserProfiler::setSaveDoubtful(false);
    Settings::get().setNumber(kTaken, fingerprint(copy.data));
    cPvPUser::forgetResults();
    if (!copy.userId.empty()) setOwner(copy.userId);
    cGameUtils::reloadGame();
}

static cDialogConfirm* ask(const std::string& question) {
    auto* dialog = cDialogConfirm::create();
    cDialog::addToScene(dialog);
    dialog->setText(question);
    return dialog;
}

static void signOut() {
    qmxAccount::logOut();
    sendEvent(event_account_changed);
}

// "Whiskers Lv.12"
static std::string ownerOf(const cDataSync& copy) {
    std::string text = cDataBase::getDataFromDB(copy.data, "db_user");
    if (text.empty()) return "";
    cDataSet user("");
    user.loadData(text);
    std::string name = user.getString("user_name");
    return cUserProfiler::shownName(name) + " " + levelText(int64_t(user.getInt("user_level")) + 1);
}

// "Lv. 12, stages: 31, gold: 4.500"
static std::string progressIn(const std::string& copy) {
    cDataSet user(""), stages("");
    user.loadData(cDataBase::getDataFromDB(copy, "db_user"));
    stages.loadData(cDataBase::getDataFromDB(copy, "db_stage_level"));
    return format(say("txt_save_progress"), levelText(int64_t(user.getInt("user_level")) + 1),
                  stages.getInt("Stage_1") + stages.getInt("Stage_2"),
                  cUtils::ConvertMinimizeNumber(user.getInt("gold_init")));
}

// Two games of one player: only how far they are tells them apart.
static std::string comparison(const cDataSync& copy) {
    return format(say("txt_ask_override_acc"), progressIn(copy.data), progressIn(cDataBase::getData()));
}

void cHttpServer::offer(const cDataSync& copy, std::function<void()> declined, std::string question) {
    std::string owner = ownerOf(copy);
    if (question.empty()) question = say("txt_load_account") + (owner.empty() ? "" : "\n" + owner);
    LobbyLesson::leave();  // it would keep fingers from the question, and comes again after it
    auto* dialog = ask(question);
    if (declined) {  // a slow server may have been asked about the account twice: its last answer counts
        static Weak<cDialogConfirm> last;
        if (last) last->close();
        last = dialog;
    }
    dialog->_callBackConfirm = [copy] { restore(copy); };
    dialog->_callBackBtnClose = std::move(declined);
    dialog->setZ(cDialog::OVER_LESSONS + 1);  // it would wait unread below rewards
    // The server's answer may come under a finger that taps on something else.
    for (const char* button : {"root/btnClose", "root/btnConfirm"})
        if (Node* answer = dialog->getUI()->find(button))
            answer->run(act::sequence({act::hide(), act::delay(1.5f), act::show()}));
}

static void keepThisSave() {
    cUserProfiler::setAutoSyncAcc(false);
    cUserProfiler::setSaveDoubtful(false);
    sendEvent(event_account_changed);
    cDialog::createDialog<cDialogClose>()->setContent(say("txt_save_online_off"));
}

void cHttpServer::askForUpdate() {
    auto* dialog = cDialog::createDialog<cDialogYesNo>();
    dialog->setText(say("txt_force_update"));
    dialog->_callBackConfirm = qmxSDKv2::openMarketLink;
}

void cHttpServer::responseSyncAccount(const ulo::Json& reply) {
    std::string state = reply.toString("state");
    if (state == "conflict") {  // the question tells how far the other one is
        cUserProfiler::setSaveDoubtful(true);
        return player().reloadAccount();
    }
    cGameUtils::hideWaitingNetwork(WaitsFor::Account);
    if (state == "save") {
        cUserProfiler::setSaveDoubtful(false);
        StoreOrders::copyTaken();
        Settings::get().setNumber(kTaken, sentCopy);
        cGameUtils::showWarning(say("txt_save_acc_success"), colours::kGreen);
    }
    if (state == "login") {
        if (LobbyLesson::isInTutorial())
            sLobby::_lastSyncAccount = 0;  // who begins anew after damage is asked at the next visit
        else
            offer(copyIn(reply), signOut);
    }
    if (state != "force_update") return;
    askForUpdate();
    signOut();
}

void cHttpServer::responseLoadAccount(const ulo::Json& reply) {
    cGameUtils::hideWaitingNetwork(WaitsFor::Account);
    std::string state = reply.toString("state");
    if (state == "login") {
        cDataSync copy = copyIn(reply);
        bool isFromHere = Settings::get().number(kTaken, 0) == fingerprint(copy.data);
        forgetTakenCopy();  // a server that still sees a conflict lets the player choose
        if (!isFromHere) return offer(copy, keepThisSave, comparison(copy));
        cUserProfiler::setSaveDoubtful(false);
        player().syncAccount();
    }
    if (state == "force_update") askForUpdate();
}

// The copy of the save on the server. Replies are applied by the backend client.
#include <algorithm>
#include <cstdlib>

#include "engine/services/files.h"
#include "engine/services/settings.h"
#include "game/core/data_base.h"
#include "game/core/phrases.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/http_server.h"
#include "game/services/qmx_account.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/messages.h"

static constexpr const char *kAutoSync = "misc_auto_sync", *kDoubtful = "save_doubtful",
                            *kAccount = "save_account";  // that had this save when it was last not in doubt

static int64_t doubtfulSince() {
    return Settings::get().number(kDoubtful, 0);
}

// The server asks who is signed in, and syncs by itself, which copy to keep. Others can only write to the
// makers, who bring the whole one back with a code: it is left alone for a week.
static bool isCopyLeftAlone() {
    constexpr int kWeek = 7 * 86400;
    bool isAsked = !cUserProfiler::getUserEmail().empty() && cUserProfiler::isAutoSyncAcc();
    return doubtfulSince() != 0 && (isAsked || std::abs(cUtils::getCurTime() - doubtfulSince()) < kWeek);
}

static cHttpServer& backend() {
    return *cSingleton<cHttpServer>::GetInstance();
}

static std::string requiredEmail() {
    std::string email = cUserProfiler::getUserEmail();
    if (email.empty()) {
        cGameUtils::hideWaitingNetwork(WaitsFor::Account);
        cGameUtils::showRefusal(translated("Your email not vaild"));
    }
    return email;
}

void cUserProfiler::syncAccount() {
    std::string email = requiredEmail();
    if (email.empty()) return;
    std::string before = Settings::get().text(kAccount);
    if (!before.empty() && before != email) setSaveDoubtful(true);  // others may have played on with it
    if (doubtfulSince() != 0) beginSession();  // the server asks who comes with another one
    backend().syncAccount(email, getUserId(), cDataBase::getData());
}

void cUserProfiler::autoSave() {
    if (isCopyLeftAlone()) return;
    std::string email = getUserEmail();
    backend().autoSave(email.empty() ? "none" : email, getUserId());
}

void cUserProfiler::reloadAccount() {
    std::string email = requiredEmail();
    if (!email.empty()) backend().reloadAccount(email);
}

// Where nothing but the player's "Sync" would ask again, the silent save doesn't wait for an answer.
void cUserProfiler::setSaveDoubtful(bool on) {
    constexpr int64_t kLongAgo = 1;
    int64_t since = isAutoSyncAcc() ? cUtils::getCurTime() : std::max(doubtfulSince(), kLongAgo);
    Settings::get().setNumber(kDoubtful, on ? since : 0);
    if (!on) Settings::get().setText(kAccount, getUserEmail());
}

// Where a phone's backup has put it: its session would pass for that of the phone it comes from, and an older
// save for the latest.
void cUserProfiler::doubtSaveFromElsewhere() {
    constexpr const char* kSince = "save_here_since";
    int64_t since = Files::get().ownSince(), known = Settings::get().number(kSince, 0);
    if (since == 0 || since == known) return;
    if (known != 0) Settings::get().setNumber(kDoubtful, cUtils::getCurTime());  // the silent save waits, too
    Settings::get().setNumber(kSince, since);
}

std::string cUserProfiler::getUserEmail() {
    return qmxAccount::getEmail();
}

bool cUserProfiler::isAutoSyncAcc() {
    return Settings::get().number(kAutoSync, 1) == 1;
}

void cUserProfiler::setAutoSyncAcc(bool on) {
    Settings::get().setNumber(kAutoSync, on);
}

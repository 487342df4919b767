// The copy of the save on the server. Replies are applied by the backend client.
#include "engine/services/settings.h"
#include "game/core/data_base.h"
#include "game/core/phrases.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/http_server.h"
#include "game/services/qmx_account.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/messages.h"

static constexpr const char *kAutoSync = "misc_auto_sync", *kDoubtful = "save_doubtful";

static cHttpServer& backend() {
    return *cSingleton<cHttpServer>::GetInstance();
}

static std::string requiredEmail() {
    std::string email = cUserProfiler::getUserEmail();
    if (email.empty()) {
        cGameUtils::hideWaitingNetwork();
        cGameUtils::showRefusal(translated("Your email not vaild"));
    }
    return email;
}

void cUserProfiler::syncAccount() {
    std::string email = requiredEmail();
    if (email.empty()) return;
    if (Settings::get().flag(kDoubtful)) beginSession();  // the server asks who comes with another one
    backend().syncAccount(email, getUserId(), cDataBase::getData());
}

void cUserProfiler::autoSave() {
    std::string email = getUserEmail();
    if (!email.empty() && Settings::get().flag(kDoubtful)) return;
    backend().autoSave(email.empty() ? "none" : email, getUserId());
}

void cUserProfiler::reloadAccount() {
    std::string email = requiredEmail();
    if (!email.empty()) backend().reloadAccount(email);
}

void cUserProfiler::setSaveDoubtful(bool on) {
    Settings::get().setFlag(kDoubtful, on);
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

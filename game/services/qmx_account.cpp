#include "game/services/qmx_account.h"

#include <utility>

#include "engine/services/bridge.h"
#include "game/services/java_call.h"

static const std::string kClass = "org/qmxSDK/qmxAccount";

bool qmxAccount::isLogin() {
    return std::get<bool>(callJava(kClass, "isLoginStatic", {}, false));
}

std::string qmxAccount::getEmail() {
    return std::get<std::string>(callJava(kClass, "getEmailStatic", {}, ""));
}

std::string qmxAccount::getToken() {
    return std::get<std::string>(callJava(kClass, "getTokenStatic", {}, ""));
}

void qmxAccount::logOut() {
    callJava(kClass, "logOutStatic");
}

static void answer(std::function<void()>& slot) {
    auto callback = std::exchange(slot, {});
    qmxAccount::_callBackSuccess = qmxAccount::_callBackFail = {};
    if (callback) callback();
}

void qmxAccount::login() {
    if (!tellJava(kClass, "loginStatic")) answer(_callBackFail);
}

void qmxAccount::listenToLogin() {
    BridgeInbox::listen(kClass + ".nativeGetGoogleAccountSuccess", [](auto&) { answer(_callBackSuccess); });
    BridgeInbox::listen(kClass + ".nativeGetGoogleAccountFail", [](auto&) { answer(_callBackFail); });
}

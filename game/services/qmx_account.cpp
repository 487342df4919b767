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

void qmxAccount::login() {
    callJava(kClass, "loginStatic");
}

void qmxAccount::listenToLogin() {
    auto answerWith = [](std::function<void()>& slot) {
        return [&slot](const BridgeInbox::Arguments&) {
            auto callback = std::exchange(slot, {});
            _callBackSuccess = _callBackFail = {};
            if (callback) callback();
        };
    };
    BridgeInbox::listen(kClass + ".nativeGetGoogleAccountSuccess", answerWith(_callBackSuccess));
    BridgeInbox::listen(kClass + ".nativeGetGoogleAccountFail", answerWith(_callBackFail));
}

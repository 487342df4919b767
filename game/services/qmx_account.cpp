#include "game/services/qmx_account.h"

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

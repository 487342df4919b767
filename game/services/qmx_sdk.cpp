#include "game/services/qmx_sdk.h"

#include "game/services/java_call.h"

static const std::string kClass = "org/qmxSDK/qmxSDK";

void qmxSDKv2::logEvent(const std::string& name, const std::string& parameters) {
    callJava(kClass, "logEvent", {name, parameters});
}

void qmxSDKv2::logScreen(const std::string& name) {
    callJava(kClass, "logScreen", {name});
}

void qmxSDKv2::setUserProperty(const std::string& name, const std::string& value) {
    callJava(kClass, "setUserProperty", {name, value});
}

void qmxSDKv2::trackByteBrew(const std::string& event, const std::string& parameters) {
    callJava(kClass, "trackByteBrew", {event, parameters});
}

void qmxSDKv2::loadRemoteConfig() {
    callJava(kClass, "loadRemoteConfig");
}

int qmxSDKv2::getRemoteInt(const std::string& key, int otherwise) {
    int value = std::get<int32_t>(callJava(kClass, "getRemoteConfigInt", {key}, 0));
    return value == 0 ? otherwise : value;
}

std::string qmxSDKv2::getRemoteStr(const std::string& key, const std::string& otherwise) {
    auto value = std::get<std::string>(callJava(kClass, "getRemoteConfigString", {key}, ""));
    return value.empty() ? otherwise : value;
}

void qmxSDKv2::sendPushNotify(const std::string& title, const std::string& message, int milliseconds,
                              int id) {
    if (milliseconds < 1) return;
    callJava(kClass, "sendPushNotify", {title, message, milliseconds, id});
}

bool qmxSDKv2::isNetworkConnected() {
    return std::get<bool>(callJava(kClass, "isNetworkConnected", {}, false));
}

void qmxSDKv2::openMarketLink() {
    callJava(kClass, "ratingUs");
}

void qmxSDKv2::copyClipboard(const std::string& text) {
    callJava(kClass, "copyToClipboard", {text});
}

bool qmxSDKv2::sendEmail(const std::string& first, const std::string& second) {
    return tellJava(kClass, "sendEmail", {first, second});
}

void qmxSDKv2::startProgress(const std::string& first, const std::string& second) {
    callJava(kClass, "startProgress", {first, second});
}

void qmxSDKv2::failProgress(const std::string& first, const std::string& second) {
    callJava(kClass, "failProgress", {first, second});
}

void qmxSDKv2::completeProgress(const std::string& first, const std::string& second) {
    callJava(kClass, "completeProgress", {first, second});
}

#include "engine/services/bridge.h"

#include <unordered_map>

#include "engine/base/log.h"
#include "engine/base/posted.h"
#include "engine/services/scripted_bridge.h"

static std::string fullName(const std::string& javaClass, const std::string& method,
                            const std::string& signature) {
    return javaClass + "." + method + signature;
}

void ScriptedBridge::answer(const std::string& javaClass, const std::string& method,
                            const std::string& signature, Answer answer) {
    _methods[fullName(javaClass, method, signature)] = std::move(answer);
}

void ScriptedBridge::answer(const std::string& javaClass, const std::string& method,
                            const std::string& signature, BridgeValue value) {
    answer(javaClass, method, signature, [value](auto&) { return value; });
}

std::optional<BridgeValue> ScriptedBridge::call(const std::string& javaClass, const std::string& method,
                                                const std::string& signature,
                                                const std::vector<BridgeValue>& arguments) {
    auto found = _methods.find(fullName(javaClass, method, signature));
    if (found == _methods.end()) return {};
    Answer answer = found->second;  // which may script a new one for itself
    return answer(arguments);
}

static std::unordered_map<std::string, std::function<void(const BridgeInbox::Arguments&)>> listeners;
static bool isHeld = false;

void BridgeInbox::hold(bool on) {
    isHeld = on;
}

void BridgeInbox::listen(const std::string& name, std::function<void(const Arguments&)> callback) {
    listeners[name] = std::move(callback);
}

void BridgeInbox::deliver(const std::string& name, Arguments arguments) {
    Posted::add([name, arguments = std::move(arguments)] {
        if (isHeld) return deliver(name, arguments);  // in the next tick
        auto listener = listeners[name];              // a copy: it may replace itself
        if (listener) return listener(arguments);
        warnOnce("nobody listens to the Java side's %s", name);
    });
}

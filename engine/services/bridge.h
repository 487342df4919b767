// Static methods of the Java side, by class, name and signature.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "engine/services/service.h"

using BridgeValue = std::variant<std::monostate, bool, int32_t, float, std::string>;  // monostate: no result

class Bridge : public Service<Bridge> {
public:
    // Nothing when the class has no such method.
    virtual std::optional<BridgeValue> call(const std::string& javaClass, const std::string& method,
                                            const std::string& signature,
                                            const std::vector<BridgeValue>& arguments = {}) = 0;

    static Bridge& own();
};

// What the Java side says by itself comes through here, and reaches its listener in the tick. One listener a
// name.
namespace BridgeInbox {
using Arguments = std::vector<BridgeValue>;
void listen(const std::string& name, std::function<void(const Arguments&)> callback);
void deliver(const std::string& name, Arguments arguments);  // from any thread
// The same for texts that are told only once: the game may end before the tick. They lie on the disk until
// their listener has heard them, perhaps at the next start.
void deliverForSure(const std::string& name, const std::vector<std::string>& texts);
// Room on the disk for the next of them, before somebody is asked for it. False when the disk is full.
[[nodiscard]] bool makeRoom();
void hold(bool on);  // what comes meanwhile is heard afterwards
}

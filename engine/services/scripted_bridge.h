// Stands in for the Java side where there is none: it has the methods that it was given.
#pragma once

#include <map>

#include "engine/services/bridge.h"

class ScriptedBridge : public Bridge {
public:
    using Answer = std::function<BridgeValue(const std::vector<BridgeValue>& arguments)>;

    // A later answer replaces the earlier one.
    void answer(const std::string& javaClass, const std::string& method, const std::string& signature,
                Answer answer);
    void answer(const std::string& javaClass, const std::string& method, const std::string& signature,
                BridgeValue value);

    std::optional<BridgeValue> call(const std::string& javaClass, const std::string& method,
                                    const std::string& signature,
                                    const std::vector<BridgeValue>& arguments) override;

private:
    std::map<std::string, Answer> _methods;  // by class, name and signature in one
};

// The maker's SDK as a test wants it to be.
#pragma once

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "engine/services/scripted_bridge.h"

// Remembers what it was asked, each as "method(arguments)".
class Sdk : public ScriptedBridge {
public:
    std::vector<std::string> calls;

    std::optional<BridgeValue> call(const std::string& javaClass, const std::string& method,
                                    const std::string& signature,
                                    const std::vector<BridgeValue>& arguments) override {
        std::string words;
        for (auto& argument : arguments)
            if (auto* text = std::get_if<std::string>(&argument))
                words += (words.empty() ? "" : ", ") + *text;
        calls.push_back(method + "(" + words + ")");
        return ScriptedBridge::call(javaClass, method, signature, arguments);
    }
    int count(const std::string& call) const { return int(std::count(calls.begin(), calls.end(), call)); }

    void setRemote(const std::string& key, int value) {
        _remote[key] = value;
        answer("org/qmxSDK/qmxSDK", "getRemoteConfigInt", "(Ljava/lang/String;)I",
               [this](auto& arguments) { return BridgeValue(_remote[std::get<std::string>(arguments[0])]); });
    }

private:
    std::map<std::string, int32_t> _remote;
};

// Calls into the SDK's Java side.
#pragma once

#include <string>
#include <vector>

#include "engine/services/bridge.h"

// `otherwise` is the answer where the SDK or the method is missing; its kind is the method's result, and none
// means a method without result.
BridgeValue callJava(const std::string& javaClass, const std::string& method,
                     const std::vector<BridgeValue>& arguments = {}, const BridgeValue& otherwise = {});

// Calls a method without result; false when there is nobody to hear it.
bool tellJava(const std::string& javaClass, const std::string& method,
              const std::vector<BridgeValue>& arguments = {});

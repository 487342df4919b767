#include "game/services/java_call.h"

static const char* typeCode(const BridgeValue& value) {
    constexpr const char* kCodes[] = {"V", "Z", "I", "F", "Ljava/lang/String;"};
    return kCodes[value.index()];
}

BridgeValue callJava(const std::string& javaClass, const std::string& method,
                     const std::vector<BridgeValue>& arguments, const BridgeValue& otherwise) {
    std::string signature = "(";
    for (auto& argument : arguments) signature += typeCode(argument);
    signature += std::string(")") + typeCode(otherwise);
    auto answer = Bridge::get().call(javaClass, method, signature, arguments);
    return answer && answer->index() == otherwise.index() ? *answer : otherwise;
}

#include "game/services/java_call.h"

static const char* typeCode(const BridgeValue& value) {
    constexpr const char* kCodes[] = {"V", "Z", "I", "F", "Ljava/lang/String;"};
    return kCodes[value.index()];
}

static std::string signatureOf(const std::vector<BridgeValue>& arguments, const BridgeValue& result) {
    std::string signature = "(";
    for (auto& argument : arguments) signature += typeCode(argument);
    return signature + ")" + typeCode(result);
}

BridgeValue callJava(const std::string& javaClass, const std::string& method,
                     const std::vector<BridgeValue>& arguments, const BridgeValue& otherwise) {
    auto answer = Bridge::get().call(javaClass, method, signatureOf(arguments, otherwise), arguments);
    return answer && answer->index() == otherwise.index() ? *answer : otherwise;
}

bool tellJava(const std::string& javaClass, const std::string& method,
              const std::vector<BridgeValue>& arguments) {
    return Bridge::get().call(javaClass, method, signatureOf(arguments, {}), arguments).has_value();
}

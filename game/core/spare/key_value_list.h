// Keys and values as texts, in the order in which they came.
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

class cKeyValueList {
public:
    void addValue(std::string key, std::string value);
    std::string getValue(std::string_view key) const;  // the first of that key, else empty

private:
    std::vector<std::pair<std::string, std::string>> _values;
};

namespace cGameUtils {
cKeyValueList convertToListKeyvalue(std::string_view text);  // "key:value|key:value"
std::string getValueWithKey(std::string_view text, std::string_view key);
}

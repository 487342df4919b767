#include "game/core/key_value_list.h"

#include <algorithm>

void cKeyValueList::addValue(std::string key, std::string value) {
    _values.emplace_back(std::move(key), std::move(value));
}

std::string cKeyValueList::getValue(std::string_view key) const {
    auto found = std::ranges::find(_values, key, &std::pair<std::string, std::string>::first);
    return found == _values.end() ? "" : found->second;
}

#include "game/core/spare/key_value_list.h"

#include <algorithm>
#include <sstream>

#include "game/core/utils.h"

void cKeyValueList::addValue(std::string key, std::string value) {
    _values.emplace_back(std::move(key), std::move(value));
}

std::string cKeyValueList::getValue(std::string_view key) const {
    auto found = std::ranges::find(_values, key, &std::pair<std::string, std::string>::first);
    return found == _values.end() ? "" : found->second;
}

cKeyValueList cGameUtils::convertToListKeyvalue(std::string_view text) {
    cKeyValueList list;
    std::istringstream entries(cUtils::replaceString(text, " ", ""));
    for (std::string entry; std::getline(entries, entry, '|');) {
        size_t colon = entry.find(':');
        if (colon != std::string::npos) list.addValue(entry.substr(0, colon), entry.substr(colon + 1));
    }
    return list;
}

std::string cGameUtils::getValueWithKey(std::string_view text, std::string_view key) {
    return convertToListKeyvalue(text).getValue(key);
}

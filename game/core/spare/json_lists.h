// Typed lists out of JSON objects, and JSON texts out of values.
#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/json.h"

class JSONLoad {
public:
    static unsigned loadUInt(const ulo::Json& object, std::string_view key, unsigned otherwise);

    // Elements of another kind are left out. Nothing where the member is no array.
    static std::optional<std::vector<int>> loadArray_Int(const ulo::Json& object, std::string_view key);
    static std::optional<std::vector<float>> loadArray_Float(const ulo::Json& object, std::string_view key);
    static std::optional<std::vector<std::string>> loadArray_String(const ulo::Json& object,
                                                                    std::string_view key);
    static std::optional<std::vector<bool>> loadArray_Bool(const ulo::Json& object, std::string_view key);

    // The member of a member: follows the keys one after the other.
    static const ulo::Json& seekValue(const ulo::Json& value, std::initializer_list<std::string_view> keys);
};

class JSONUtils {
public:
    // "null" for a value of another kind.
    static std::string JSONStringFromParamsDictionary(const ulo::Json& dictionary);
    static std::string JSONStringFromParamsArray(const ulo::Json& array);
};

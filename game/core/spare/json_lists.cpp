#include "game/core/spare/json_lists.h"

#include <cmath>

#include "engine/base/text.h"
#include "game/core/utils.h"

using ulo::Json;

unsigned JSONLoad::loadUInt(const Json& object, std::string_view key, unsigned otherwise) {
    const Json& member = object.at(key);
    if (member.isInt()) return unsigned(member.toInt());
    return member.isString() ? unsigned(cUtils::leadingInt(member.toString())) : otherwise;
}

template <class T, class Fits, class Value>
static std::optional<std::vector<T>> loadArray(const Json& array, Fits fits, Value value) {
    if (!array.isArray()) return {};
    std::vector<T> list;
    for (const Json& element : array) {
        if (fits(element)) list.push_back(value(element));
    }
    return list;
}

std::optional<std::vector<int>> JSONLoad::loadArray_Int(const Json& object, std::string_view key) {
    return loadArray<int>(
        object.at(key), [](const Json& e) { return e.isInt(); }, [](const Json& e) { return e.toInt(); });
}

std::optional<std::vector<float>> JSONLoad::loadArray_Float(const Json& object, std::string_view key) {
    auto isLargeInteger = [](float value) { return std::abs(value) >= 0x1p31f; };
    return loadArray<float>(
        object.at(key),
        [&](const Json& e) { return e.isInt() || (e.isFloat() && !isLargeInteger(e.toFloat())); },
        [](const Json& e) { return e.toFloat(); });
}

std::optional<std::vector<std::string>> JSONLoad::loadArray_String(const Json& object, std::string_view key) {
    return loadArray<std::string>(
        object.at(key), [](const Json& e) { return e.isString(); },
        [](const Json& e) { return e.toString(); });
}

std::optional<std::vector<bool>> JSONLoad::loadArray_Bool(const Json& object, std::string_view key) {
    return loadArray<bool>(
        object.at(key), [](const Json& e) { return e.isBool(); },
        [](const Json& e) { return e.toBoolean(); });
}

const Json& JSONLoad::seekValue(const Json& value, std::initializer_list<std::string_view> keys) {
    const Json* found = &value;
    for (std::string_view key : keys) found = &found->at(key);
    return *found;
}

static std::string quoted(std::string_view text) {
    std::string result = "\"";
    for (char c : text) {
        if (c == '"' || c == '\\') {
            result += {'\\', c};
        } else if (uint8_t(c) < ' ') {
            result += format("\\u%04x", int(c));
        } else {
            result += c;
        }
    }
    return result + '"';
}

static std::string textOf(const Json& value) {
    if (value.isDict()) return JSONUtils::JSONStringFromParamsDictionary(value);
    if (value.isArray()) return JSONUtils::JSONStringFromParamsArray(value);
    if (value.isString()) return quoted(value.toString());
    if (value.isFloat()) return format("%f", value.toFloat());
    if (value.isBool()) return value.toBoolean() ? "true" : "false";
    return value.toString();
}

std::string JSONUtils::JSONStringFromParamsDictionary(const Json& dictionary) {
    if (!dictionary.isDict()) return "null";
    std::string text;
    for (const Json& member : dictionary)
        text += (text.empty() ? "" : ",") + quoted(member.getKeyName()) + ":" + textOf(member);
    return "{" + text + "}";
}

std::string JSONUtils::JSONStringFromParamsArray(const Json& array) {
    if (!array.isArray()) return "null";
    std::string text;
    for (const Json& element : array) text += (text.empty() ? "" : ",") + textOf(element);
    return "[" + text + "]";
}

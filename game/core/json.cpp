#include "game/core/json.h"

#include <rapidjson/document.h>

#include <algorithm>
#include <cstring>
#include <limits>
#include <memory_resource>
#include <numeric>
#include <vector>

#include "engine/base/text.h"
#include "game/core/data_files.h"
#include "game/core/utils.h"

namespace ulo {

struct Json::Tree {
    std::string url;
    std::pmr::monotonic_buffer_resource memory;
};

// Builds the values inside one tree's memory, which is freed as a whole.
class JsonReader {
public:
    explicit JsonReader(std::pmr::memory_resource& memory) : _memory(memory) {}

    // False when it is nested too deeply: all who walk through values do so by recursion.
    bool read(const rapidjson::Value& from, Json& to, int depth = 0) {
        constexpr int kDeepest = 100;
        using Kind = Json::Kind;
        if (from.IsObject() || from.IsArray()) {
            if (depth == kDeepest) return false;
            return from.IsObject() ? readMembers(from, to, depth + 1) : readElements(from, to, depth + 1);
        }
        if (from.IsString()) {
            to._kind = Kind::String;
            to._size = uint32_t(std::strlen(from.GetString()));
            to._text = keep({from.GetString(), to._size});
        } else if (from.IsInt()) {
            to._kind = Kind::Integer;
            to._integer = from.GetInt();
        } else if (from.IsNumber()) {
            to._kind = Kind::Float;
            to._float = float(from.GetDouble());
        } else if (from.IsBool()) {
            to._kind = Kind::Boolean;
            to._boolean = from.GetBool();
        }
        return true;
    }

private:
    bool readElements(const rapidjson::Value& from, Json& to, int depth) {
        Json* children = makeChildren(from.Size());
        for (auto& element : from.GetArray()) {
            if (!element.IsNull() && !read(element, children[to._size++], depth)) return false;
        }
        to._children = children;
        to._kind = Json::Kind::Array;
        return true;
    }

    bool readMembers(const rapidjson::Value& from, Json& to, int depth) {
        Json* children = makeChildren(from.MemberCount());
        for (auto& [name, value] : from.GetObject()) {
            if (value.IsNull()) continue;
            Json& member = children[to._size++];
            member._keySize = uint16_t(name.GetStringLength());
            member._key = keep({name.GetString(), member._keySize});
            if (!read(value, member, depth)) return false;
        }
        to._size = dropRepeated(children, to._size);
        to._children = children;
        to._kind = Json::Kind::Dictionary;
        return true;
    }

    // Of members with the same key the first value counts, at the place of the last. Returns how many remain.
    uint32_t dropRepeated(Json* children, uint32_t count) {
        _byKey.resize(count);
        std::iota(_byKey.begin(), _byKey.end(), children);
        auto key = [](const Json* member) { return std::pair(member->getKeyName(), member); };
        std::ranges::sort(_byKey, {}, key);
        auto isSame = [](const Json* a, const Json* b) { return a->getKeyName() == b->getKeyName(); };
        bool isRepeated = false;
        for (size_t i = 1; i < count; ++i) {
            if (!isSame(_byKey[i - 1], _byKey[i])) continue;
            *_byKey[i] = std::move(*_byKey[i - 1]);
            isRepeated = true;
        }
        if (!isRepeated) return count;
        return uint32_t(std::remove_if(children, children + count, [](auto& o) { return !o.exists(); }) -
                        children);
    }

    Json* makeChildren(size_t count) {
        auto* children = static_cast<Json*>(_memory.allocate(count * sizeof(Json), alignof(Json)));
        std::uninitialized_default_construct_n(children, count);
        return children;
    }

    const char* keep(std::string_view text) {
        auto* place = static_cast<char*>(_memory.allocate(text.size(), 1));
        return std::copy(text.begin(), text.end(), place) - text.size();
    }

    std::pmr::memory_resource& _memory;
    std::vector<Json*> _byKey;
};

const Json Json::NOTHING;

Json::Json() = default;
Json::~Json() = default;

Json::Json(const std::string& url) {
    loadUrl(url);
}

// The children's place stands for whatever the value holds.
Json::Json(Json&& other) noexcept
    : _children(std::exchange(other._children, nullptr)),
      _key(other._key),
      _size(std::exchange(other._size, 0)),
      _keySize(other._keySize),
      _kind(std::exchange(other._kind, Kind::Nothing)),
      _tree(std::move(other._tree)) {}

Json& Json::operator=(Json&& other) noexcept {
    _children = std::exchange(other._children, nullptr);
    _key = other._key;
    _keySize = other._keySize;
    _size = std::exchange(other._size, 0);
    _kind = std::exchange(other._kind, Kind::Nothing);
    _tree = std::move(other._tree);
    return *this;
}

bool Json::LoadData(std::string_view text) {
    if (exists()) return true;
    rapidjson::Document document;
    if (document.Parse<rapidjson::kParseIterativeFlag>(text.data(), text.size()).HasParseError())
        return false;
    if (!document.IsObject() && !document.IsArray()) return true;
    if (!_tree) _tree = std::make_unique<Tree>();
    if (JsonReader(_tree->memory).read(document, *this)) return true;
    _size = 0;
    return false;
}

void Json::loadUrl(const std::string& url) {
    bool isPlain = url.substr(url.rfind('.') + 1) == "json";
    if (!_tree) _tree = std::make_unique<Tree>();
    _tree->url = url;
    LoadData(isPlain ? Files::getTextFromFile(url) : Files::getUloFromFile(url));
}

void Json::reload() {
    std::string url = _tree ? _tree->url : "";
    *this = Json(url);
}

int Json::size() const {
    return isArray() || isDict() ? int(_size) : 0;
}

const Json* Json::begin() const {
    return isArray() || isDict() ? _children : nullptr;
}

const Json* Json::end() const {
    return begin() + size();
}

const Json& Json::at(int index) const {
    return index >= 0 && index < size() ? _children[index] : NOTHING;
}

const Json& Json::at(int index, std::string& keyOut) const {
    const Json& child = at(index);
    if (child.exists() && isDict()) keyOut = child.getKeyName();
    return child;
}

const Json& Json::at(std::string_view name) const {
    if (!isDict() || name.empty()) return NOTHING;
    auto found =
        std::find_if(begin(), end(), [name](const Json& child) { return child.getKeyName() == name; });
    return found == end() ? NOTHING : *found;
}

std::string Json::toString() const {
    switch (_kind) {
        case Kind::String:
            return {_text, _size};
        case Kind::Integer:
            return std::to_string(_integer);
        case Kind::Float:
            return numberText(_float);
        default:
            return "";
    }
}

int Json::toInt() const {
    using Limits = std::numeric_limits<int>;
    if (_kind == Kind::Integer) return _integer;
    if (_kind != Kind::Float) return 0;
    return int(std::clamp<double>(_float, Limits::min(), Limits::max()));
}

float Json::toFloat() const {
    switch (_kind) {
        case Kind::Float:
            return _float;
        case Kind::Integer:
            return float(_integer);
        case Kind::String:
            return cUtils::toFloat({_text, _size}, -1);
        default:
            return 0;
    }
}

bool Json::toBoolean() const {
    return _kind == Kind::Boolean ? _boolean : _kind == Kind::Integer && _integer != 0;
}

std::string Json::toString(std::string_view name, std::string_view otherwise) const {
    const Json& member = at(name);
    return member.exists() ? member.toString() : std::string(otherwise);
}

int Json::toInt(std::string_view name, int otherwise) const {
    const Json& member = at(name);
    return member.exists() ? member.toInt() : otherwise;
}

float Json::toFloat(std::string_view name, float otherwise) const {
    const Json& member = at(name);
    return member.exists() ? member.toFloat() : otherwise;
}

bool Json::toBoolean(std::string_view name, bool otherwise) const {
    const Json& member = at(name);
    return member.exists() ? member.toBoolean() : otherwise;
}

}

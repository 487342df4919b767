#include "game/core/json.h"

#include <rapidjson/document.h>

#include <algorithm>
#include <cstring>
#include <limits>
#include <memory_resource>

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

    void read(const rapidjson::Value& from, Json& to) {
        using Kind = Json::Kind;
        if (from.IsObject()) {
            readMembers(from, to);
        } else if (from.IsArray()) {
            readElements(from, to);
        } else if (from.IsString()) {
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
    }

private:
    void readElements(const rapidjson::Value& from, Json& to) {
        Json* children = makeChildren(from.Size());
        for (auto& element : from.GetArray()) {
            if (!element.IsNull()) read(element, children[to._size++]);
        }
        to._children = children;
        to._kind = Json::Kind::Array;
    }

    void readMembers(const rapidjson::Value& from, Json& to) {
        Json* children = makeChildren(from.MemberCount());
        for (auto& [name, value] : from.GetObject()) {
            if (value.IsNull()) continue;
            std::string_view key(name.GetString(), name.GetStringLength());
            Json* end = children + to._size;
            Json* earlier = std::find_if(children, end, [key](Json& o) { return o.getKeyName() == key; });
            if (earlier != end) {  // the first value counts, at the place of the last
                std::rotate(earlier, earlier + 1, end);
                continue;
            }
            end->_key = keep(key);
            end->_keySize = uint16_t(key.size());
            read(value, *end);
            ++to._size;
        }
        to._children = children;
        to._kind = Json::Kind::Dictionary;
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
    if (document.Parse(text.data(), text.size()).HasParseError()) return false;
    if (!document.IsObject() && !document.IsArray()) return true;
    if (!_tree) _tree = std::make_unique<Tree>();
    JsonReader(_tree->memory).read(document, *this);
    return true;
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

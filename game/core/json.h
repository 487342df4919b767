// What the game reads of JSON: tables, replies, cells.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace ulo {

// A value with all that it contains. What is missing is a value, too: it is empty and reads as 0, false or
// "", so look-ups can be chained. Values that were looked up live as long as the one that was loaded.
class Json {
public:
    static const Json NOTHING;  // what is missing

    Json();
    explicit Json(const std::string& url);  // a data file, see data_files.h
    Json(Json&& other) noexcept;
    Json& operator=(Json&& other) noexcept;
    ~Json();

    // False when the text can't be read. A value that holds something keeps it, and says true.
    bool LoadData(std::string_view text);
    void loadUrl(const std::string& url);
    void reload();

    bool exists() const { return _kind != Kind::Nothing; }
    bool isBool() const { return _kind == Kind::Boolean; }
    bool isInt() const { return _kind == Kind::Integer; }
    bool isFloat() const { return _kind == Kind::Float; }  // also integers beyond 32 bits
    bool isString() const { return _kind == Kind::String; }
    bool isArray() const { return _kind == Kind::Array; }
    bool isDict() const { return _kind == Kind::Dictionary; }

    // Elements of an array, or members of an object in the order of the text:
    //     for (const ulo::Json& chest : chests) show(chest.getKeyName(), chest.toInt("price"));
    int size() const;
    const Json* begin() const;
    const Json* end() const;
    const Json& at(int index) const;
    const Json& at(int index, std::string& keyOut) const;  // leaves the key alone where there is none
    const Json& at(std::string_view name) const;
    std::string_view getKeyName() const { return {_key, _keySize}; }  // empty in arrays

    // The value itself. Only toFloat reads numbers out of texts (-1 where there is none).
    std::string toString() const;
    int toInt() const;  // cuts fractions off
    float toFloat() const;
    bool toBoolean() const;

    // A member; `otherwise` only where there is none, not where it is of another kind.
    std::string toString(std::string_view name, std::string_view otherwise = "") const;
    int toInt(std::string_view name, int otherwise = 0) const;
    float toFloat(std::string_view name, float otherwise = 0) const;
    bool toBoolean(std::string_view name, bool otherwise = false) const;

private:
    friend class JsonReader;
    struct Tree;  // the memory of all that a loaded value contains
    enum class Kind : uint8_t { Nothing, Boolean, Integer, Float, String, Array, Dictionary };

    union {
        const Json* _children = nullptr;
        const char* _text;
        int32_t _integer;
        float _float;
        bool _boolean;
    };
    const char* _key = "";
    uint32_t _size = 0;  // of the children, or of the text
    uint16_t _keySize = 0;
    Kind _kind = Kind::Nothing;
    std::unique_ptr<Tree> _tree;  // only where something was loaded
};

}

/*
 * Holds a set's values as numbers or texts by key and turns them into one stored text and back.
 * Changes go through put and then changed, which saves and calls the listeners. Reading uses the
 * same setters with saving turned off. appendText and appendValue write codes for special
 * characters, and plainText undoes them, so the two sides must be changed together.
 */
#include "game/core/data_set.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <limits>

#include "engine/services/settings.h"
#include "game/core/utils.h"

// As stored, a set is "key:value;key:value;". Texts write the characters that mean something there, or in the
// cloud copy, as "%3B". A text of digits that would come back as another one hides its first digit that way.
static constexpr std::string_view kMarks = ";:|^[]%", kDigits = "-0123456789";
static constexpr std::string_view kWipe = "-1";  // stored in place of a set: start again with the defaults

static constexpr auto kIsMark = [] {
    std::array<bool, 256> marks{};
    for (char c : kMarks) marks[uint8_t(c)] = true;
    return marks;
}();

static bool isMark(char c) {
    return kIsMark[uint8_t(c)];
}

// Writes ";" as "%3B". Needs an ASCII character, since a negative char would index outside kHex;
// the callers pass only marks and the first character of a number.
static void appendCode(std::string& out, char c) {
    constexpr char kHex[] = "0123456789ABCDEF";
    out += {'%', kHex[c >> 4], kHex[c & 15]};
}

static void appendText(std::string& out, std::string_view text) {
    if (std::none_of(text.begin(), text.end(), isMark)) {
        out += text;
        return;
    }
    for (char c : text) {
        if (isMark(c)) {
            appendCode(out, c);
        } else {
            out += c;
        }
    }
}

static void appendValue(std::string& out, std::string_view text) {
    // The text "007" would come back as the number 7, so it is stored as "%3007": the code for its
    // first 0, then "07". That no longer looks like a number and is read as text. "42" survives
    // the round trip and stays plain.
    if (cUtils::isNumber(text) && std::to_string(cUtils::leadingInt(text)) != text) {
        appendCode(out, text[0]);
        text.remove_prefix(1);
    }
    appendText(out, text);
}

static void appendValue(std::string& out, int number) {
    // Room for -2147483648, which takes 11 characters.
    char digits[12];
    out.append(digits, std::to_chars(digits, std::end(digits), number).ptr);
}

// The character that a code stands for, else 0. Older saves may hold a plain "%", so only what appendCode
// writes counts as a code.
static char decoded(std::string_view code) {
    int value = 0;
    if (code.size() == 3 && code[0] == '%') std::from_chars(code.data() + 1, code.data() + 3, value, 16);
    char c = char(value);
    // "%41" would be "A", which appendCode doesn't write here, so it stays as it stands.
    return isMark(c) || kDigits.find(c) != kDigits.npos ? c : '\0';
}

static std::string plainText(std::string_view stored) {
    std::string text;
    for (; !stored.empty(); stored.remove_prefix(1)) {
        char c = decoded(stored.substr(0, 3));
        text += c ? c : stored[0];
        // A code takes three characters: two go here and one in the loop's own step.
        if (c) stored.remove_prefix(2);
    }
    return text;
}

void cDataSet::init(std::string name) {
    _name = std::move(name);
    _isAutoSave = true;
}

int cDataSet::getInt(std::string_view key, int otherwise) const {
    auto found = _values.find(key);
    if (found == _values.end()) return otherwise;
    auto* number = std::get_if<int>(&found->second);
    // A text gives the number it begins with.
    return number ? *number : cUtils::leadingInt(std::get<std::string>(found->second));
}

bool cDataSet::getBool(std::string_view key, bool otherwise) const {
    // Only 1 is true; any other number is false.
    return getInt(key, otherwise) == 1;
}

std::string cDataSet::getString(std::string_view key) const {
    auto found = _values.find(key);
    if (found == _values.end()) return "";
    auto* number = std::get_if<int>(&found->second);
    return number ? std::to_string(*number) : std::get<std::string>(found->second);
}

void cDataSet::setInt(std::string_view key, int value, bool save, bool silent) {
    put(key, value);
    changed(save, silent);
}

void cDataSet::updateString(std::string_view key, std::string_view text, bool save) {
    put(key, std::string(text));
    changed(save, false);
}

void cDataSet::updateIncreaseInt(std::string_view key, int64_t delta, bool save) {
    using Limits = std::numeric_limits<int>;
    // Added in 64 bits and then clamped, so 2147483600 plus 100 stops at 2147483647 instead of
    // wrapping to a negative number.
    int64_t sum = getInt(key) + delta;
    setInt(key, int(std::clamp<int64_t>(sum, Limits::min(), Limits::max())), save);
}

void cDataSet::put(std::string_view key, Value value) {
    auto found = _values.find(key);
    if (found == _values.end()) {
        _values.emplace(key, std::move(value));
    } else {
        found->second = std::move(value);
    }
}

void cDataSet::changed(bool save, bool silent) {
    // Saves before the listeners run, so they find the new value stored too. The parameter hides
    // the method of the same name, hence this->.
    if (save && _isAutoSave) this->save();
    if (!silent) callBackRefesh();
}

// Removes the defaults as well. It writes even when automatic saving is off, and calls no
// listeners.
void cDataSet::clear() {
    _values.clear();
    save();
}

void cDataSet::callBackRefesh() {
    _listeners.forEach([](cDatasetListener& listener) {
        if (listener._callback) listener._callback();
    });
}

void cDataSet::loadJson(const ulo::Json& defaults) {
    for (const ulo::Json& member : defaults) {
        std::string key(member.getKeyName());
        // Keeps a value that is already there, so defaults only fill gaps.
        _values.try_emplace(key, member.isInt() ? Value(member.toInt()) : Value(member.toString()));
    }
}

void cDataSet::load() {
    std::string stored = getDataStr();
    // Clears the mark in Settings, so the wipe happens once. loadData still gets the mark and
    // returns, which leaves the defaults in place.
    if (stored == kWipe) Settings::get().setText(_name, "");
    loadData(stored);
}

void cDataSet::loadData(std::string_view text) {
    if (text == kWipe) return;
    for (std::string_view entry : cUtils::cut(text, ";")) {
        auto pieces = cUtils::cut(entry, ":");
        // Skips entries without exactly one ":", among them an empty piece behind the last ";".
        if (pieces.size() != 2) continue;
        std::string key = plainText(pieces[0]);
        int64_t number = cUtils::toLong(pieces[1]);
        // A number too large for int stays a text: 3000000000 would turn into -1294967296 and so
        // fails the comparison. Saving is off here because it would store a half-read set.
        if (cUtils::isNumber(pieces[1]) && number == int(number)) {
            setInt(key, int(number), false);
        } else {
            updateString(key, plainText(pieces[1]), false);
        }
    }
}

void cDataSet::save() {
    // cDataBase::loadData clears _mayWrite, which keeps old values from overwriting a newly stored
    // copy.
    if (_mayWrite) Settings::get().setText(_name, text());
}

std::string cDataSet::text() const {
    std::string result;
    for (auto& [key, value] : _values) {
        appendText(result, key);
        result += ':';
        // The held type picks the appendValue overload; a number 5 and a text "a;b" give
        // "x:5;y:a%3Bb;" under the keys x and y.
        std::visit([&result](auto& some) { appendValue(result, some); }, value);
        result += ';';
    }
    return result;
}

// What is stored, which can lag behind the values in memory.
std::string cDataSet::getDataStr() const {
    return Settings::get().text(_name);
}

/*
 * Reads a record of type, id and value into a typed object and writes it back as text. load turns
 * the type word into its place in a table, which equals its eContent value, and readAmount makes a
 * number of the value. A range is drawn once, at loading, so the amount then stays the same for
 * showing and giving.
 */
#include "game/content/unit_content.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/base/text.h"
#include "game/core/expo_value.h"
#include "game/core/random.h"
#include "game/core/utils.h"

static constexpr std::array KEY_IDX_UNITCONTENT{
    "money",      "material_skill", "castle_material",
    "gem",        "item_active",    "army_unlock",
    "location",   "chest",          "item",
    "random",     "weapon",         "head",
    "body",       "shoes",          "misc",
    "material",   "level",          "event_material",
    "chest_army", "material_army",
};
// The words must stand in the order of eContent. This catches a missing word, but not two that are
// swapped.
static_assert(KEY_IDX_UNITCONTENT.size() == content_material_army + 1);

int cUnitContent::load(const std::string& text) {
    _amount = 0;
    auto parts = cUtils::split(text, ":");
    if (parts.size() != 3) return -1;
    _isValid = true;
    auto word = std::find(KEY_IDX_UNITCONTENT.begin(), KEY_IDX_UNITCONTENT.end(), parts[0]);
    // Type, id and value aren't written yet, so a fresh object stays content_money with an empty
    // id.
    if (word == KEY_IDX_UNITCONTENT.end()) return 2;
    _type = int(word - KEY_IDX_UNITCONTENT.begin());
    _id = parts[1];
    _value = parts[2];
    return readAmount();
}

// "5", "2.5" (rounded up), or a range to draw from: "10-20". Store products have a text.
bool cUnitContent::readAmount() {
    auto range = cUtils::split(_value, "-");
    if (cUtils::isNumber(_value)) {
        _amount = cUtils::toNumber(_value);
    } else if (cUtils::isNumberFloat(_value)) {
        _amount = int(std::ceil(cUtils::toFloat(_value, 0)));
    } else if (range.size() == 2) {
        int from = cUtils::toNumber(range[0]), to = cUtils::toNumber(range[1]);
        // Both ends can come up: "10-20" adds a remainder of 0 to 10 to 10. With "20-10" or equal
        // ends the second number is taken.
        _amount = from < to ? from + Random::next() % (to - from + 1) : to;
    } else {
        // A product's text leaves the amount at 0 and still counts as read.
        return _id == "iap";
    }
    return true;
}

int cUnitContent::loadWithExpo(const std::string& text, int level) {
    auto parts = cUtils::split(text, "|");
    int result = load(parts[0]);
    if (result == 1 && parts.size() == 2)
        _amount = int(std::floor(cExpoValue(parts[1]).getValue(level)) + float(_amount));
    return result;
}

const char* cUnitContent::getTypeName() const {
    return KEY_IDX_UNITCONTENT[size_t(_type)];
}

std::string cUnitContent::getRewardInfo() const {
    return format("%s:%s:%d", getTypeName(), _id, _amount);
}

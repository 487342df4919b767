#include "game/rules/goods/unit_content.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

#include "engine/base/text.h"
#include "game/core/expo_value.h"
#include "game/core/random.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/player/user_level.h"

static constexpr std::array KEY_IDX_UNITCONTENT{
    "money",      "material_skill", "castle_material",
    "gem",        "item_active",    "army_unlock",
    "location",   "chest",          "item",
    "random",     "weapon",         "head",
    "body",       "shoes",          "misc",
    "material",   "level",          "event_material",
    "chest_army", "material_army",
};
static_assert(KEY_IDX_UNITCONTENT.size() == content_material_army + 1);

const cUnitContent cUnitContent::NONE;

cUnitContent::cUnitContent(std::string_view typeWord, const std::string& id, int amount) {
    if (int type = convertUnitType(typeWord); type != -1) setUnitContent(type, id, amount);
}

std::optional<cUnitContent> cUnitContent::create(const std::string& text) {
    cUnitContent content(text);
    return content._isValid ? std::optional(std::move(content)) : std::nullopt;
}

int cUnitContent::convertUnitType(std::string_view typeWord) {
    auto word = std::find(KEY_IDX_UNITCONTENT.begin(), KEY_IDX_UNITCONTENT.end(), typeWord);
    return word == KEY_IDX_UNITCONTENT.end() ? -1 : int(word - KEY_IDX_UNITCONTENT.begin());
}

const char* cUnitContent::getTypeName() const {
    return KEY_IDX_UNITCONTENT[size_t(_type)];
}

// --- Reading

static int whole(double number) {
    using Limits = std::numeric_limits<int>;
    return std::isnan(number) ? 0 : int(std::clamp<double>(number, Limits::min(), Limits::max()));
}

int cUnitContent::load(const std::string& text) {
    _amount = 0;
    _amountReal = 0;
    auto parts = cUtils::cut(text, ":");
    if (parts.size() != 3) return -1;
    _isValid = true;
    int type = convertUnitType(parts[0]);
    if (type == -1) return 2;
    _type = type;
    _id = parts[1];
    _value = parts[2];
    return readAmount();
}

// "5", "2.5" (rounded up), or a range to draw from: "10-20". Products of the store have a text.
bool cUnitContent::readAmount() {
    auto range = cUtils::cut(_value, "-");
    _amount = 0;
    _amountReal = 0;
    if (cUtils::isNumberFloat(_value)) {
        _amountReal = cUtils::toFloat(_value, 0);
        _amount = cUtils::isNumber(_value) ? cUtils::toNumber(_value) : whole(std::ceil(_amountReal));
    } else if (range.size() == 2) {
        _amount = Random::between(cUtils::toNumber(range[0]), cUtils::toNumber(range[1]));
    } else {
        return _id == "iap";
    }
    return true;
}

int cUnitContent::loadWithExpo(const std::string& text, int level) {
    auto parts = cUtils::cut(text, "|");
    int result = load(std::string(parts[0]));
    if (result == 1 && parts.size() == 2)
        _amount = whole(std::floor(cExpoValue(parts[1]).getValue(level)) + float(_amount));
    return result;
}

int cUnitContent::loadWithExpo(const std::string& text) {
    return loadWithExpo(text, cSingleton<cUserLevel>::GetInstance()->getCurLevel());
}

void cUnitContent::setUnitContent(int type, const std::string& id, const std::string& value) {
    if (type < 0 || type >= int(KEY_IDX_UNITCONTENT.size())) return;
    _isValid = true;
    _type = type;
    _id = id;
    _value = value;
    if (cUtils::isNumber(value)) _amount = cUtils::toNumber(value);
}

void cUnitContent::setUnitContent(int type, const std::string& id, int amount) {
    setUnitContent(type, id, std::to_string(amount));
}

// --- Saying

std::string cUnitContent::getRewardInfo() const {
    return format("%s:%s:%d", getTypeName(), _id, _amount);
}

std::string cUnitContent::getContent() const {
    return _type == content_location ? format(cText::getText(text_main, "txt_unlock_at_stage"), _amount + 1)
                                     : "";
}

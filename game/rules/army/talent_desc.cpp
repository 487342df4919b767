// Descriptions are templates: "#damage#" stands for the talent's value of that name.
#include "engine/base/text.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/talent_obj.h"

static constexpr const char* kValueColor = "#00FF21#";

static std::string join(const std::vector<float>& values) {
    std::string text;
    for (float value : values) text += (text.empty() ? "" : "/") + numberText(value);
    return text;
}

// What each of the hits in a row deals.
static std::vector<float> bounceDamages(const cTalentObj& talent) {
    int damage = int(talent.getValue("damage_percent")), step = int(talent.getValue("percent_reduce"));
    std::vector<float> damages;
    for (int i = 0; i < int(talent.getValue("num_target")); ++i) damages.push_back(float(damage - i * step));
    return damages;
}

// Armour is shown ten times as high, as on all pages.
static std::string shownNumber(const std::string& attr, float value) {
    return numberText(attr == "armor" ? value * 10 : value);
}

static std::string valueText(const cTalentObj& talent, const std::string& attr) {
    if (talent.getKey() == "talent_axe_bounce" && attr == "damage_percent")
        return join(bounceDamages(talent));
    return shownNumber(attr, talent.getValue(attr));
}

// What the next level adds: "(+5)".
static std::string increaseText(const cTalentObj& talent, const std::string& attr) {
    float increase = talent.getIncreaseValue(attr);
    if (talent.isMaxLevel() || increase == 0) return "";
    return (increase > 0 ? "(+" : "(") + shownNumber(attr, increase) + ")";
}

std::string cTalentObj::getDesc() const {
    std::string text = cText::getText(text_skills, "txt_title_" + _name);
    auto fill = [&text](const std::string& attr, const std::string& value) {
        text = cUtils::replaceString(text, "#" + attr + "#", kValueColor + value);
    };
    for (auto& [attr, formulas] : _attrsByStar) {
        std::vector<float> values;
        for (int star = 1; star <= 5; ++star) values.push_back(getValueByStar(attr, star));
        fill(attr, join(values));
    }
    for (auto& [attr, formula] : _attrs) fill(attr, valueText(*this, attr) + increaseText(*this, attr));
    return text;
}

// How a piece of gear is described and drawn.
#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "engine/scene/node.h"
#include "game/core/data_csv.h"
#include "game/core/text.h"
#include "game/rules/gear/equipment.h"
#include "game/rules/gear/gem.h"

std::string cEquipment::getIconUrl() const {
    constexpr std::array TYPE_ICON_EQUIP{"icons/weapons/%d.png", "icons/heads/%d.png", "icons/body/%d.png",
                                         "icons/shoes/%d.png"};
    if (!row) return "";
    return kind <= equip_shoes ? format(TYPE_ICON_EQUIP[size_t(kind)], index) : row->toString("icon");
}

static int frameOf(int rarity) {
    return std::clamp(rarity, 0, 4);
}

std::string cEquipment::getBgUrl() const {
    return format("icons/border/bg_item_%d.png", frameOf(getRarity()));
}

std::string cEquipment::getBorderUrl() const {
    return format("icons/border/boder_item_%d.png", frameOf(getRarity()));
}

// --- Description

namespace {
struct Stat {
    const char* attr;
    int shownTimes;  // as much as the sheet says
    int textFile;
    const char* textKey;
};
}
static constexpr Stat kStats[]{
    {"damage", 1, text_main, "txt_attr_damage"},
    {"armor", 10, text_main, "txt_attr_armor"},
    {"armor_magic", 10, text_attribute, "armor_magic"},
    {"health", 1, text_main, "txt_attr_health"},
    {"speed_attack", 1, text_main, "txt_attr_speed_attack"},
    {"speed_move", 1, text_attribute, "speed_move"},
};

// "(+5\7\10\14\20 Attack)": the value of each piece level in its own colour.
static std::string statsText(const cEquipment& piece) {
    constexpr std::array kColors{"#1E90FF#", "#00FF00#", "#EE4237#", "#B53AE6#", "#FFDF00#"};
    std::string text = "(", label;
    for (int level = 1; level <= int(kColors.size()); ++level) {
        text.append(kColors[size_t(level - 1)]).append(level == 1 ? "+" : "\\");
        for (const Stat& stat : kStats) {
            int value = piece.getAttr(level).toInt(stat.attr);
            if (value <= 0) continue;
            text += std::to_string(value * stat.shownTimes);
            label = cText::getText(stat.textFile, stat.textKey);
        }
    }
    return text + " #FFFFFF#" + label + ")";
}

static std::string setText(const cEquipment& piece, int count) {
    const ulo::Json& bonuses = piece.getBonusSet();
    if (!bonuses.exists()) return "";
    std::string text =
        "\n\n#FFA500#" + format(cText::getText(text_main, "txt_suit_equip"), piece.getName()) + "\n";
    for (int i = 0; i < bonuses.size(); ++i) {
        std::string attr(bonuses.at(i).getKeyName());
        text += format("%s+%d%s %s ", i < count ? "#FFFFFF#" : "#808080#", bonuses.at(i).toInt(),
                       cEquipment::isTypeAttrPer(attr) ? "%" : "", cText::getText(text_attribute, attr));
        text += format(cText::getText(text_main, "txt_equip_num"), i + 2) + "\n";
    }
    return text;
}

std::string cEquipment::getDesc(int count) const {
    if (!row) return "";
    return kind == equip_rune ? cGem(getIdStr()).getGemDesc() : statsText(*this) + setText(*this, count);
}

// --- In an equipment slot

void cEquipment::bindingNode(Node* slot) const {
    auto show = [slot](const char* child, bool isShown) {
        Node* node = slot->find(child);
        if (node) node->setVisible(isShown);
        return isShown ? node : nullptr;
    };
    if (auto* bg = slot->find("bg")) bg->setPicture(getBgUrl());
    if (auto* border = slot->find("border")) border->setPicture(getBorderUrl());

    bool isGem = kind == equip_rune;
    if (auto* gem = show("node_gem", isGem)) cGem::drawGem(gem, getIconUrl(), getStar() - 2);
    if (auto* icon = show("sprIcon", row && !isGem)) icon->setPicture(getIconUrl());
    if (auto* stars = show("stars", !isGem)) {
        for (int i = 1; i <= 6; ++i)
            if (auto* star = stars->find(format("star_%d", i))) star->setVisible(getStar() >= i);
    }
}

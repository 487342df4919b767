// How a record is named and drawn.
#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "game/core/data_json.h"
#include "game/core/phrases.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/gear/equipment.h"
#include "game/rules/gear/gem.h"
#include "game/rules/goods/chest.h"
#include "game/rules/goods/currency.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/spells/user_item.h"

namespace {
struct Special {  // of type misc
    const char *id, *name, *icon;
};
struct Graded {  // rarity is the place in the list
    const char *id, *name;
};
}
static constexpr std::array kSpecials{
    Special{"pass_ads", "Skip Ads", "dialogs/shop/icon_skip_ads_05.png"},
    Special{"skip_ads", "Skip Ads", "dialogs/shop/icon_skip_ads_02.png"},
    Special{"remove_ads", "Remove Ads", "dialogs/shop/icon_skip_ads_04.png"},
    Special{"battle_pass", "Battle Pass", "pvp/icon_battle_pass.png"},
    Special{"win_point", "", "nodes/gfx/medal.png"},
};

static constexpr std::array kCastleMaterials{
    Graded{"wood", "Castle's Wood"},
    Graded{"plank", "Castle's Plank"},
    Graded{"stone", "Castle's Stone"},
    Graded{"iron", "Castle's Iron"},
};
static constexpr std::array kEventMaterials{Graded{"item_1", "Gingerbread"}, Graded{"item_2", "Snowflake"},
                                            Graded{"item_3", "Star"}};

template <class Rows>
static auto* rowOf(const Rows& rows, const std::string& id) {
    auto found = std::find_if(rows.begin(), rows.end(), [&](auto& row) { return id == row.id; });
    return found == rows.end() ? nullptr : &*found;
}

template <class Rows>
static int placeOf(const Rows& rows, const std::string& id) {
    auto* row = rowOf(rows, id);
    return row ? int(row - rows.data()) : 0;
}

static const cArmyData* army(const std::string& id) {
    return armies().getArmy(id);
}

static const cTalentObj& talent(const std::string& id) {
    return balance().talentList()->getTalent(id);
}

// Unknown money and armies have no place to go; all others would be kept under their ids.
bool cUnitContent::isKnown() const {
    switch (_type) {
        case content_material_skill:
            return talent(_id).getKey() == _id;
        case content_castle_material:
            return rowOf(kCastleMaterials, _id);
        case content_gem:
            return cGem(_id).getIsValid();
        case content_item:
            return cDataJson::getJson(json_items).at(_id).exists();
        case content_event_material:
            return rowOf(kEventMaterials, _id);
        default:
            return true;
    }
}

// --- Words

std::string cUnitContent::getName() const {
    switch (_type) {
        case content_money:
            if (auto* money = Currency::find(_id)) return cText::getText(text_main, money->nameKey);
            return "";
        case content_material_skill:
            return talent(_id).getName();
        case content_castle_material:
            if (auto* material = rowOf(kCastleMaterials, _id)) return translated(material->name);
            return "";
        case content_event_material:
            if (auto* material = rowOf(kEventMaterials, _id)) return translated(material->name);
            return "";
        case content_gem:
            return cText::getText(text_gems, _id);
        case content_army_unlock:
        case content_material_army:
            return army(_id) ? army(_id)->getName() : "";
        case content_chest:
            return translated("Chest");
        case content_item:
            return cText::getText(text_item, "txt_name_" + _id);
        case content_misc:
            if (auto* special = rowOf(kSpecials, _id)) return translated(special->name);
            return "";
        case content_material:
            return cText::getText(text_main, "material_" + _id);
        default:
            return isUnitEquip() ? cEquipment(*this).getName() : "";
    }
}

std::string cUnitContent::getDesc() const {
    switch (_type) {
        case content_item:
            return cGameUtils::getDescItem(_id);
        case content_castle_material:
            return cText::getText(text_main, "castle_material_desc");
        case content_material:
            return cText::getText(text_main, "material_desc");
        case content_gem:
            return cGem(_id).getGemDesc();
        case content_material_skill:
            return talent(_id).getDesc();
        default:
            return isUnitEquip() ? cEquipment(*this).getDesc(0) : "";
    }
}

// --- Pictures

static std::string moneyPicture(const cUnitContent& money) {
    const Currency* currency = Currency::find(money.getId());
    if (!currency) return "";
    int amount = money._doubled ? money._amount / 2 : money._amount;
    auto isReached = [amount](int step) { return amount >= step; };
    return format(currency->giftIcon, 1 + int(std::ranges::count_if(currency->piles, isReached)));
}

std::string cUnitContent::getIconUrl() const {
    switch (_type) {
        case content_money:
            return moneyPicture(*this);
        case content_material_skill:
            return format("icons/skills/%s.png", _id);
        case content_castle_material:
        case content_material:
            return format("icons/material/%s.png", _id);
        case content_gem:
            return cGem(_id).getGemIconUrl();
        case content_item_active:
            return "dialogs/dialog/package_test.png";
        case content_army_unlock:
        case content_material_army:
            return army(_id) ? army(_id)->getIconPromote(1, "") : "";
        case content_chest:
            return cChest(_id).getIcon();
        case content_item:
            return cDataJson::getJson(json_items).at(_id).toString("icon");
        case content_random:
            return cDataJson::getJson(json_gift_group).at(_id).toString("icon");
        case content_misc:
            if (auto* special = rowOf(kSpecials, _id)) return special->icon;
            return "";
        case content_event_material:
            return format("icons/event/%s.png", _id);
        default:
            return isUnitEquip() ? cEquipment(*this).getIconUrl() : "";
    }
}

std::string cUnitContent::getSimpleIconUrl() const {
    switch (_type) {
        case content_money:
            if (auto* money = Currency::find(_id)) return money->smallIcon;
            return "";
        case content_material_skill:
        case content_castle_material:
        case content_gem:
        case content_item_active:
        case content_chest:
        case content_item:
        case content_material:
            return getIconUrl();
        default:
            return "";
    }
}

std::string cUnitContent::getRankGiftIconUrl() const {
    auto* money = _type == content_money ? Currency::find(_id) : nullptr;
    if (money) return money->rankIcon;
    const ulo::Json& chest = cDataJson::getJson(json_chest).at(_type == content_chest ? _id : "");
    return chest.exists() ? chest.toString("icon_pvp", "icons/rank/icon_golden_chest.png")
                          : "icons/money/gold.png";
}

std::string cUnitContent::getIconDrop() const {
    return _type == content_event_material ? format("icons/event/drop_%s.png", _id) : getIconUrl();
}

// --- Rarity

static int rarityOf(const cUnitContent& content) {
    const std::string& id = content.getId();
    switch (content.getType()) {
        case content_material_skill: {
            const cArmyData* owner = army(talent(id).getArmyId());
            return owner ? owner->getRarity() : 0;
        }
        case content_castle_material:
            return placeOf(kCastleMaterials, id);
        case content_gem:
            return cGem(id).getRarity();
        case content_army_unlock:
        case content_material_army:
            return army(id) ? army(id)->getRarity() : 0;
        case content_event_material:
            return placeOf(kEventMaterials, id);
        case content_misc:
            return 1;
        default:
            return content.isUnitEquip() ? cEquipment(content).getRarity() : 0;
    }
}

int cUnitContent::getRarity() const {
    return std::clamp(rarityOf(*this), 0, 4);
}

// Frame 2 is not in use.
std::string cUnitContent::getBorderIcon() const {
    int rarity = getRarity();
    return format("icons/border/boder_item_%d.png", rarity <= 1 ? rarity : rarity + 1);
}

std::string cUnitContent::getBGIcon() const {
    if (_type == content_money) return "new_ui/bgr_gold_gift.png";
    return format("icons/border/bg_item_%d.png", getRarity());
}

void cUnitContent::bindEquipNode(Node* slot) const {
    cEquipment(*this).bindingNode(slot);
}

/*
 * Finds the words, pictures and frames by which a reward is shown. Each method branches on the
 * type: some goods have fixed texts or paths here, others are looked up in tables or asked from
 * the talent, army or gear object behind the id. What has no such text or picture mostly yields an
 * empty string. Rarity is worked out in one place and then picks both frame and background.
 */
#include <algorithm>
#include <initializer_list>

#include "engine/base/text.h"
#include "game/content/unit_content.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/game_utils.h"
#include "game/core/text.h"
#include "game/data/data_balance.h"
#include "game/profile/equipment.h"
#include "game/profile/gem.h"

// One row of a small table from id to text. It only points at its strings, which are literals here
// and so outlive it.
struct Choice {
    std::string_view id;
    const char* text;
};
// Looks through the rows in order and returns the text of the first with this id. An unknown id
// gives an empty string, which callers can use as "nothing listed".
static std::string choose(std::string_view id, std::initializer_list<Choice> choices) {
    for (const Choice& choice : choices)
        if (choice.id == id) return choice.text;
    return "";
}

static const cTalentObj& talent(const std::string& id) {
    return cSingleton<cDataBalance>::GetInstance()->talentList()->getTalent(id);
}

// Can be null for an unknown id, so callers test it before use; talent() returns a reference and
// has no such test.
static const cArmyData* army(const std::string& id) {
    return cSingleton<cDataBalance>::GetInstance()->armyList()->getArmy(id);
}

// --- Words

std::string cUnitContent::getName() const {
    // An empty key isn't looked up, so a currency without a row in the list, such as "iap", has an
    // empty name.
    auto text = [](const std::string& key) { return key.empty() ? "" : cText::getTextStr(text_main, key); };
    switch (_type) {
        case content_money:
            return text(choose(_id, {{"gold", "txt_gold_lower"},
                                     {"diamond", "txt_diamond_lower"},
                                     {"crystal", "txt_crystal_lower"}}));
        case content_material_skill:
            return talent(_id).getName();
        case content_castle_material:
            // These names are fixed here and don't come from the text tables, so they are the same
            // in every language.
            return choose(_id, {{"wood", "Castle's Wood"},
                                {"plank", "Castle's Plank"},
                                {"stone", "Castle's Stone"},
                                {"iron", "Castle's Iron"}});
        case content_gem:
            return cText::getText(text_gems, _id);
        case content_army_unlock:
        case content_material_army:
            return army(_id) ? army(_id)->getName() : "";
        case content_chest:
            return "Chest";
        case content_item:
            return cText::getText(text_item, "txt_name_" + _id);
        case content_weapon:
        case content_head:
        case content_body:
        case content_shoes:
            return cEquipment(*this).getName();
        case content_misc:
            return choose(_id, {{"skip_ads", "Skip Ads"},
                                {"pass_ads", "Skip Ads"},
                                {"battle_pass", "Battle Pass"},
                                {"remove_ads", "Remove Ads"}});
        case content_material:
            return text("material_" + _id);
        default:
            return "";
    }
}

std::string cUnitContent::getDesc() const {
    if (_type == content_item) return cGameUtils::getDescItem(_id);
    if (_type == content_castle_material) return cText::getText(text_main, "castle_material_desc");
    if (_type == content_material) return cText::getText(text_main, "material_desc");
    // Gems go through cEquipment as well, here as for their picture and rarity, though their name
    // comes from text_gems.
    if (_type == content_gem || isUnitEquip()) return cEquipment(*this).getDesc(0);
    return _type == content_material_skill ? talent(_id).getDesc() : "";
}

// --- Pictures

template <size_t count>
static int tier(int amount, const int (&limits)[count]) {
    return 1 + int(std::upper_bound(limits, limits + count, amount) - limits);
}

static std::string moneyIcon(const std::string& id, int amount) {
    if (id == "gold") return format("icons/reward/gold_%d.png", tier(amount, {10000, 50000, 100000}));
    if (id == "diamond")
        return format("icons/reward/diamond_%d.png", tier(amount, {500, 1000, 2000, 6000, 10000}));
    return id == "crystal" ? "icons/reward/reward_crystal.png" : "";
}

std::string cUnitContent::getIconUrl() const {
    auto listed = [this](int table) { return cDataJson::getJson(table).at(_id).toString("icon"); };
    switch (_type) {
        case content_money:
            // A doubled pack keeps the picture of its plain amount: 1200 doubled diamonds count as
            // 600 and show picture 2, where 1200 would show picture 3.
            return moneyIcon(_id, _doubled && _id == "diamond" ? _amount / 2 : _amount);
        case content_material_skill:
            return format("icons/skills/%s.png", _id);
        case content_castle_material:
        case content_material:
            return format("icons/material/%s.png", _id);
        case content_gem:
        case content_weapon:
        case content_head:
        case content_body:
        case content_shoes:
            return cEquipment(*this).getIconUrl();
        case content_item_active:
            return "dialogs/dialog/package_test.png";
        case content_army_unlock:
        case content_material_army:
            // An army that isn't found has no picture.
            return army(_id) ? army(_id)->getIconPromote(1, "") : "";
        case content_chest:
            // Chests, items and gift groups name their picture in their own table, under "icon".
            return listed(json_chest);
        case content_item:
            return listed(json_items);
        case content_random:
            return listed(json_gift_group);
        case content_misc:
            return choose(_id, {{"pass_ads", "dialogs/shop/icon_skip_ads_05.png"},
                                {"skip_ads", "dialogs/shop/icon_skip_ads_02.png"},
                                {"win_point", "nodes/gfx/medal.png"},
                                {"remove_ads", "dialogs/shop/icon_skip_ads_04.png"},
                                {"battle_pass", "pvp/icon_battle_pass.png"}});
        case content_event_material:
            return format("icons/event/%s.png", _id);
        default:
            return "";
    }
}

std::string cUnitContent::getSimpleIconUrl() const {
    switch (_type) {
        case content_money:
            // Small coins of one fixed picture each, whatever the amount, unlike the piles of
            // getIconUrl.
            return choose(_id, {{"gold", "icons/money/gold.png"},
                                {"diamond", "icons/money/ic_gem.png"},
                                {"crystal", "icons/money/ic_gem_red.png"}});
        case content_material_skill:
        case content_castle_material:
        case content_gem:
        case content_item_active:
        case content_chest:
        case content_item:
        case content_material:
            // These have no smaller picture, so the large one serves. Gear, armies and special
            // goods are not in this list and give an empty string.
            return getIconUrl();
        default:
            return "";
    }
}

std::string cUnitContent::getPriceIconUrl() const {
    if (_type == content_money && _id == "diamond") return "game_play/ui_purr/effect/diamond_2.png";
    if (_type == content_money && _id == "crystal") return "game_play/ui_purr/effect/crystal_2.png";
    // Gold has no picture of its own for prices and takes the one for lists.
    return getSimpleIconUrl();
}

std::string cUnitContent::getRankGiftIconUrl() const {
    const ulo::Json& chest = cDataJson::getJson(json_chest).at(_id);
    // The type is tested too, since another good could have the same id as a chest. A chest
    // without "icon_pvp" gets the golden one.
    if (_type == content_chest && chest.exists())
        return chest.toString("icon_pvp", "icons/rank/icon_golden_chest.png");
    std::string icon;
    if (_type == content_money)
        icon = choose(_id, {{"gold", "icons/rank/icon_gold_2.png"},
                            {"diamond", "icons/rank/icon_diamond_2.png"},
                            {"crystal", "icons/rank/icon_crystal_2.png"}});
    // The gold coin stands in for all that found no picture above, a chest missing from the table
    // included.
    return icon.empty() ? "icons/money/gold.png" : icon;
}

// --- Frames

static int rarityOf(const cUnitContent& content) {
    const std::string& id = content.getId();
    auto placeIn = [&](std::initializer_list<std::string_view> ids) {
        auto found = std::find(ids.begin(), ids.end(), id);
        // The place in the list is the rarity, so "stone" gives 2. An unknown id gives 0, the same
        // as the first one.
        return found == ids.end() ? 0 : int(found - ids.begin());
    };
    switch (content.getType()) {
        case content_material_skill:
            return talent(id).getArmyRarity();
        case content_castle_material:
            return placeIn({"wood", "plank", "stone", "iron"});
        case content_event_material:
            return placeIn({"item_1", "item_2", "item_3"});
        case content_army_unlock:
        case content_material_army:
            // An unknown army counts as the lowest rarity.
            return army(id) ? army(id)->getRarity() : 0;
        case content_gem:
        case content_weapon:
        case content_head:
        case content_body:
        case content_shoes:
            return cEquipment(content).getRarity();
        default:
            return 0;
    }
}

int cUnitContent::getRarity() const {
    // The result becomes part of file names, so a value from the tables beyond 0 to 4 is pulled
    // back to the nearest end.
    return std::clamp(rarityOf(*this), 0, 4);
}

// Frame 2 belongs to gear alone.
std::string cUnitContent::getBorderIcon() const {
    int rarity = getRarity();
    // Numbers from 2 up move on by one to leave frame 2 out: rarities 0, 1, 2, 3, 4 use frames 0,
    // 1, 3, 4, 5.
    return format("icons/border/boder_item_%d.png", rarity < 2 ? rarity : rarity + 1);
}

std::string cUnitContent::getBGIcon() const {
    if (_type == content_money) return "new_ui/bgr_gold_gift.png";
    // Backgrounds have no gap, so rarity 2 uses picture 2 here but frame 3 above. Special goods
    // have rarity 0 and are given background 1 all the same.
    return format("icons/border/bg_item_%d.png", _type == content_misc ? 1 : getRarity());
}

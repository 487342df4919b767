// `./play --headless armies`: every army and enemy in numbers, to see at a glance what a change of the tables
// does.
#include <cstdio>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/data/army_words.h"
#include "game/data/data_balance.h"
#include "host/script.h"

namespace {
// What somebody has made of a unit, beside the player's own saves.
struct Outfit {
    const char* name;
    int attributeLevel = 0, evolve = 0;
    std::vector<int> gear;  // sheet rows of weapon, head, body and shoes; equal ones are a set
    std::vector<const char*> gems;
};

const Outfit kOutfits[] = {
    {"plain"},
    {"10 attribute levels", 10},
    {"evolved once", 0, 1},
    {"gear of four kinds", 0, 0, {3, 2, 1, 0}},
    {"gear of one set", 0, 0, {3, 3, 3, 3}},
    {"gems", 0, 0, {}, {"ruby_3", "garnet_3", "sapphire_3"}},
};

struct Wearer {
    const cArmyData& army;
    const Outfit& outfit;
    cDataSet gear{""}, gems{""};

    Wearer(const cArmyData& unit, const Outfit& worn) : army(unit), outfit(worn) {
        for (size_t slot = 0; slot < worn.gear.size(); ++slot)
            gear.setInt(format("%s_equip_%d", army.getId(), int(slot)), worn.gear[slot], false);
        for (size_t slot = 0; slot < worn.gems.size(); ++slot)
            gems.updateString(format("gemV2_%s_%d", army.getId(), int(slot)), worn.gems[slot], false);
    }
};

struct Column {
    const char* title;
    int width;
    float (*value)(const Wearer&, int star);
};

const Column kColumns[] = {
    {"health", 28,
     [](const Wearer& w, int star) {
         return float(w.army.getHealth(star, w.outfit.attributeLevel, w.outfit.evolve, &w.gear, &w.gems));
     }},
    {"ranged damage", 22,
     [](const Wearer& w, int star) {
         return float(
             w.army.getDamageRange(star, w.outfit.attributeLevel, w.outfit.evolve, &w.gear, &w.gems));
     }},
    {"melee damage", 22,
     [](const Wearer& w, int star) {
         return float(
             w.army.getDamageMelee(star, w.outfit.attributeLevel, w.outfit.evolve, &w.gear, &w.gems));
     }},
    {"armour", 18,
     [](const Wearer& w, int star) {
         return w.army.getArmor(star, w.outfit.attributeLevel, w.outfit.evolve, &w.gear, &w.gems);
     }},
    {"magic armour", 18,
     [](const Wearer& w, int star) {
         return w.army.getArmorMagic(star, w.outfit.attributeLevel, w.outfit.evolve, &w.gear);
     }},
    {"attack speed", 22,
     [](const Wearer& w, int star) {
         return w.army.getAttkSpeed(star, w.outfit.attributeLevel, &w.gear, &w.gems);
     }},
};

std::string atAllStars(const Column& column, const Wearer& wearer) {
    std::string text;
    for (int star = 1; star <= 5; ++star)
        text += (star == 1 ? "" : "/") + std::to_string(int(column.value(wearer, star)));
    return text == "0/0/0/0/0" ? "-" : text;
}

void report(const cArmyData& army) {
    std::string kind = army.getIsOrc() ? format("enemy of power %d", army.getPower())
                                       : format("%s %s, mana %d", RARITY_NAME[size_t(army.getRarity())],
                                                army.getClassType(), army.getManaPrice(1));
    std::printf("\n%s: %s; speed %g, range %d\n", army.getId().c_str(), kind.c_str(),
                double(army.getSpeed(1, 0) * cArmyData::kSpeedUnit), army.getRangeAttack(1, 0));
    for (const Outfit& outfit : kOutfits) {
        std::printf("  %-20s", outfit.name);
        Wearer wearer(army, outfit);
        for (const Column& column : kColumns)
            std::printf(" %-*s", column.width, atAllStars(column, wearer).c_str());
        std::printf("\n");
    }
}

void reportAll(Words) {
    auto& balance = *cSingleton<cDataBalance>::GetInstance();
    if (!balance.armyList()) {  // the game is still at its logo
        cSingleton<cDataBase>::GetInstance()->load();
        balance.load();
    }
    std::printf("At 1 to 5 stars   ");
    for (const Column& column : kColumns) std::printf(" %-*s", column.width, column.title);
    std::printf("\n");
    const cArmyListData& armies = *balance.armyList();
    for (auto* list : {&armies._listArmy, &armies._listSpirit, &armies._listEnemy})
        for (const std::string& id : *list) report(*armies.getArmy(id));
}

const AddStep s_step({"armies", {}, "prints every army and enemy with its numbers", reportAll});
}

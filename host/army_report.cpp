// `./play --headless armies`: every army and enemy in numbers, to see at a glance what a change of the tables
// does. What an outfit doesn't change is left blank.
#include <cmath>
#include <cstdio>

#include "engine/base/text.h"
#include "game/core/data_set.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "host/script.h"
#include "host/start.h"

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
    int level, evolve;
    cDataSet gear{""}, gems{""};

    Wearer(const cArmyData& unit, const Outfit& worn)
        : army(unit), level(worn.attributeLevel), evolve(worn.evolve) {
        for (size_t slot = 0; slot < worn.gear.size(); ++slot)
            gear.setInt(format("%s_equip_%d", army.getId(), int(slot)), worn.gear[slot], false);
        for (size_t slot = 0; slot < worn.gems.size(); ++slot)
            gems.updateString(format("gemV2_%s_%d", army.getId(), int(slot)), worn.gems[slot], false);
    }

    // For numbers that always count the player's own evolving, which is worth ten levels each time.
    int levelWithEvolve() const { return level + 10 * (evolve - army.getCurEvovle()); }
};

struct Stat {
    const char* name;
    float (*value)(const Wearer&, int star);
};

const Stat kStats[] = {
    {"health",
     [](auto& w, int star) { return float(w.army.getHealth(star, w.level, w.evolve, &w.gear, &w.gems)); }},
    {"magic shield",
     [](auto& w, int star) { return float(w.army.getHealthMagic(star, w.levelWithEvolve())); }},
    {"shield refill",
     [](auto& w, int star) { return w.army.getHealthMagicRecover(star, w.levelWithEvolve()); }},
    {"armour", [](auto& w, int star) { return w.army.getArmor(star, w.level, w.evolve, &w.gear, &w.gems); }},
    {"magic armour",
     [](auto& w, int star) { return w.army.getArmorMagic(star, w.level, w.evolve, &w.gear); }},
    {"evasion %", [](auto& w, int) { return float(w.army.getMissRatio(&w.gear, &w.gems)); }},
    {"ranged damage",
     [](auto& w, int star) {
         return float(w.army.getDamageRange(star, w.level, w.evolve, &w.gear, &w.gems));
     }},
    {"melee damage",
     [](auto& w, int star) {
         return float(w.army.getDamageMelee(star, w.level, w.evolve, &w.gear, &w.gems));
     }},
    {"critical %", [](auto& w, int) { return float(w.army.getCriticalPercent(&w.gems)); }},
    {"attack speed",
     [](auto& w, int star) { return w.army.getAttkSpeed(star, w.levelWithEvolve(), &w.gear, &w.gems); }},
    {"range",
     [](auto& w, int star) { return float(w.army.getRangeAttack(star, w.levelWithEvolve(), &w.gems)); }},
    {"blast radius", [](auto& w, int) { return w.army.getRadiusAOE(w.levelWithEvolve()); }},
    {"speed",
     [](auto& w, int star) {
         return w.army.getSpeed(star, w.levelWithEvolve(), &w.gear, &w.gems) * cArmyData::kSpeedUnit;
     }},
};

// "460/750/1200/1950/3150", or one number where all stars have the same.
std::string atAllStars(const Stat& stat, const Wearer& wearer) {
    std::string first, all;
    bool differs = false;
    for (int star = 1; star <= 5; ++star) {
        std::string value = std::to_string(std::lround(stat.value(wearer, star)));
        if (star == 1) first = value;
        differs |= value != first;
        all += "/" + value;
    }
    return differs ? all.substr(1) : first;
}

void report(const cArmyData& army) {
    std::string kind = army.getIsOrc() ? format("enemy of power %d", army.getPower())
                                       : format("%s %s, mana %d", RARITY_NAME[size_t(army.getRarity())],
                                                army.getClassType(), army.getManaPrice(1));
    std::printf("\n%s: %s\n", army.getId().c_str(), kind.c_str());
    for (const Stat& stat : kStats) {
        std::string plain, line;
        for (const Outfit& outfit : kOutfits) {
            std::string values = atAllStars(stat, Wearer(army, outfit));
            if (&outfit == kOutfits) plain = values;
            line += format(" %-29s", &outfit == kOutfits || values != plain ? values : "");
        }
        if (line.find_first_not_of(" 0") != line.npos) std::printf("  %-14s%s\n", stat.name, line.c_str());
    }
}

void reportAll(Words) {
    awaitStart();
    std::printf("At 1 to 5 stars ");
    for (const Outfit& outfit : kOutfits) std::printf(" %-29s", outfit.name);
    std::printf("\n");
    for (auto* list : {&armies()._listArmy, &armies()._listSpirit, &armies()._listEnemy})
        for (const std::string& id : *list) report(*armies().getArmy(id));
}

const AddStep s_step({"armies", {}, "prints every army and enemy with its numbers", reportAll});
}

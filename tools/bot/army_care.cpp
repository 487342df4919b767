#include "tools/bot/army_care.h"

#include <algorithm>
#include <cstdio>
#include <vector>

#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/army/gem_slots.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/castle/training.h"
#include "game/rules/gear/gem.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/spells/item_ig.h"
#include "game/rules/spells/user_item.h"

static bool isOpen(int feature) {
    return cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature);
}

// --- Which cats

static cArmyData* chosen(const char* armyClass) {
    return armies().getArmy(armies().getArmyUsing(armyClass));
}

// The rarest cat that the player has of a class. It fights once it has nearly caught up.
static cArmyData* favourite(const char* armyClass) {
    cArmyData* best = nullptr;
    for (const std::string& id : armies().getListArmy(armyClass)) {
        cArmyData* army = armies().getArmy(id);
        if (army->isUnlocked() && (!best || army->getRarity() > best->getRarity())) best = army;
    }
    return best;
}

static void chooseArmies() {
    constexpr int kNearly = 3;  // levels
    for (const char* armyClass : HERO_CLASSES) {
        const cArmyData *best = favourite(armyClass), *now = chosen(armyClass);
        if (best && (!now || best->getCurLevel() + kNearly >= now->getCurLevel()))
            armies().setArmyUsing(best->getId());
    }
}

int buyCats() {
    int next = 0;
    for (auto& [id, army] : armies()._mapArmy) {
        const cUnitContent& price = army->getPrice();
        if (army->isUnlocked() || army->isSpiritArmy() || !army->getUnlockCondition().isCanBuy(1)) continue;
        if (price.buyCost(1)) {
            armies().unlockArmy(id, false);
            std::printf("# bought %s\n", id.c_str());
        } else if (price.getId() == "gold") {
            next = next ? std::min(next, price._amount) : price._amount;
        }
    }
    return next;
}

std::string chosenArmy() {
    std::string text;
    for (const char* armyClass : HERO_CLASSES)
        if (const cArmyData* army = chosen(armyClass))
            text += (text.empty() ? "" : " ") + army->getId() + ":" + std::to_string(army->getCurLevel());
    return text;
}

// --- What each can do

static void spendPoints(cArmyData& army) {  // on the lowest attribute first
    while (true) {
        std::string lowest;
        for (auto& [attribute, increase] : army.getIncreases()) {
            int level = army.getCurAttributeLevel(attribute);
            if (army.isAttributeCanUpgrade(attribute) &&
                (lowest.empty() || level < army.getCurAttributeLevel(lowest)))
                lowest = attribute;
        }
        if (lowest.empty()) return;
        army.upgradeAttribute(lowest);
    }
}

static void learnSkills(const cArmyData& army, int reserve = 0) {
    cTalentsList& talents = *balance().talentList();
    for (const std::string& name : army.getTalentNames()) {
        const cTalentObj& talent = talents.getTalent(name);
        while (talent.isCanUpgrade() && player().isGoldAvail(talent.getPrice() + reserve) &&
               talents.upgradeTalent(name)) {
        }
    }
}

static bool isReadyToEvolve(const cArmyData& army) {  // but for the gold
    return !army.isFullyEvolved() && army.getCurLevel() >= army.getLevelRequire() &&
           army.getCurCardEvovle() >= army.getRequireCardEvovle();
}

static void evolve(cArmyData& army) {
    while (isReadyToEvolve(army) && player().isGoldAvail(army.getPriceEvovle()) && army.evovleArmy()) {
    }
}

int goldToEvolve() {
    for (const char* armyClass : HERO_CLASSES)
        if (const cArmyData* army = chosen(armyClass); army && isReadyToEvolve(*army))
            return army->getPriceEvovle();
    return 0;
}

// --- What it wears

static void dress(cArmyData& army) {
    auto& bag = *cSingleton<cListEquipment>::GetInstance();
    for (int kind = equip_weapon; kind <= equip_shoes; ++kind) {
        int better = bag.getBestEquip(army.getEquipId(kind), kind);
        if (better != -1) army.wear(kind, better);
    }
}

static void setGems(cArmyData& army) {
    for (int slot = 0; slot < army.getMaxNumGem(); ++slot) {
        if (!GemSlots::isOpen(army, slot)) continue;
        std::string worn = GemSlots::gemIn(army, slot);
        int level = worn.empty() ? 0 : cGem(worn).getLevelGem();
        for (const cEquipment& gem : cSingleton<cListEquipment>::GetInstance()->getListEquip(equip_rune)) {
            if (gem.getNum() < 1 || cGem(gem.getIdStr()).getLevelGem() <= level) continue;
            army.addSlotGem(slot, gem.getIdStr());
            break;
        }
    }
}

// What nobody wears becomes something better.
static void forge(int reserve) {
    for (int kind = equip_weapon; kind <= equip_rune; ++kind)
        for (const cEquipment& piece :
             std::vector(cSingleton<cListEquipment>::GetInstance()->getListEquip(kind)))
            while (piece.isNotify() && player().isGoldAvail(reserve + piece.getGoldRequire()) &&
                   piece.evovleEquip(1, false)) {
            }
}

// --- The barracks: gold makes the training short, so who is behind learns as long as there is some left

static cArmyData* hindmost() {
    cArmyData* behind = nullptr;
    for (const char* armyClass : HERO_CLASSES)
        if (auto* army = favourite(armyClass);
            army && (!behind || army->getCurLevel() < behind->getCurLevel()))
            behind = army;
    return behind;
}

static void train(int reserve) {
    cTraining& barracks = *player().getTraining();
    while (barracks.getListUnitMaterial().isCanBuy()) barracks.upgradeBarrack();
    while (true) {
        if (!barracks.getArmyIdTrain(0).empty()) {
            int64_t price = barracks.getPriceToSkip(0);
            if (price > player().getCurGold() - reserve) return;
            player().reduceGold(price);
            barracks.acquireTrain(0);
        }
        const cArmyData* behind = hindmost();
        if (!behind || behind->getCurLevel() >= barracks.getLevelArmyLimit()) return;
        barracks.startTrain(0, behind->getId());
    }
}

// --- All of it

static void improve(cArmyData& army) {
    spendPoints(army);
    learnSkills(army);
    evolve(army);
    dress(army);
    setGems(army);
}

static void raiseSpells() {
    for (const std::string& id : cSingleton<cUserItem>::GetInstance()->getListUnlocked()) {
        cItemIG spell(id);
        while (spell.isValid() && spell.isCanUpgrade() && spell.getCurPriceMaterial().isCanBuy(1) &&
               spell.upgradeSkill(false)) {
        }
    }
}

void improveArmy(int reserve) {
    if (isOpen(feature_barrack)) train(reserve);
    chooseArmies();
    for (const char* armyClass : HERO_CLASSES)
        if (cArmyData* army = chosen(armyClass)) improve(*army);
    for (auto& [id, army] : armies()._mapArmy)  // those on the walls, then who waits for a turn
        learnSkills(*army, army->isSpiritArmy() ? 0 : reserve);
    if (isOpen(feature_forging)) forge(reserve);
    if (goldToEvolve() == 0) raiseSpells();
    auto& castle = *cSingleton<cCastleObj>::GetInstance();
    while (isOpen(feature_castle) && castle.isMaterialNeed()) castle.upgradeLevel();
}

void raiseArmy(int level) {
    for (auto& [id, army] : armies()._mapArmy) {
        if (!army->isSpiritArmy()) armies().unlockArmy(id, true);
        while (army->isUnlocked() && army->getCurLevel() < level) army->addExp(army->getRequireExp());
        improve(*army);
    }
}

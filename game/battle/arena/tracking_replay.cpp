// What another player did, done again by the opponent.
#include <algorithm>
#include <vector>

#include "game/battle/cards/card_on_field.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/ai_tracking.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/units/hero.h"
#include "game/core/random.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/spells/item_ig.h"

// Only whom a card can bring: others, such as the castle's own, would cost no mana.
static const cArmyData* findArmy(const std::string& id) {
    const cArmyData* army = armies().getArmy(id);
    bool hasCard = army && !army->getIsOrc() &&
                   std::ranges::find(HERO_CLASSES, army->getClassType()) != HERO_CLASSES.end();
    return hasCard ? army : nullptr;
}

bool cTrackingDrop::isPlayable() const {
    if (type == SPELL)
        return spellLevel >= 1 && spellLevel <= cItemIG::kHighest && cItemIG(spellId).isValid();
    bool isOtherKnown = (type != MERGE_RANDOM && type != MERGE_ON_BOARD) || findArmy(otherArmyId);
    return findArmy(armyId) && isOtherKnown && level >= 1 && level <= battle().getDeck()._limitLevelMerge;
}

int cTrackingDrop::getManaArmyUsed() const {
    return type == SPELL ? cItemIG(spellId).getManaPrice(spellLevel) : findArmy(armyId)->getManaPrice(level);
}

static cHero* drawFrom(const std::vector<cHero*>& units) {
    return units.empty() ? nullptr : units[size_t(Random::between(0, int(units.size()) - 1))];
}

template <class Condition>
static std::vector<cHero*> unitsThat(Condition fits) {
    std::vector<cHero*> units;
    for (const Ref<cHero>& unit : battle().getTeam(1).getListHero())
        if (unit->isCanMerge() && fits(*unit)) units.push_back(unit);
    return units;
}

static void mergeInto(cHero* unit, const cCardLevel& card) {
    if (unit) battle().getDeck().checkMerge(*unit, card);
}

static void mergeOnBoard(const cTrackingDrop& merge) {
    cHero* dragged = drawFrom(unitsThat([&](const cHero& unit) {
        return unit.getHeroID() == merge.armyId && unit.getStar() == merge.level;
    }));
    if (!dragged) return;
    cHero* target = drawFrom(unitsThat([&](const cHero& unit) {
        return &unit != dragged && unit.getHeroID() == merge.otherArmyId && unit.getStar() == merge.level;
    }));
    if (target) battle().getDeck().checkMerge(*dragged, *target);
}

// As the player, whose card can't be let go beyond the middle either.
static Vec2 onOwnHalf(Vec2 point) {
    point = battle().moveInside(point);
    return {std::max(point.x, battle()._rectGame.maxX() / 2), point.y};
}

void cTrackingDrop::dropArmy() const {
    switch (type) {
        case DROP: {
            cCardLevel card;
            card.setHeroCard(armyId, level);
            battle().dropArmy(card, onOwnHalf(pos), 1);
            break;
        }
        case SPELL:
            battle().dropSpell(spellId, spellLevel, {}, 1);
            break;
        case AUTO_MERGE: {
            cCardLevel card(armyId, level);
            mergeInto(CardOnField::findWeakest(battle().getTeam(1), card), card);
            break;
        }
        case MERGE_RANDOM: {
            cCardLevel card(otherArmyId, level);
            mergeInto(drawFrom(unitsThat(
                          [&](const cHero& unit) { return battle().getDeck().isCanMerge(unit, card); })),
                      card);
            break;
        }
        case MERGE_ON_BOARD:
            mergeOnBoard(*this);
            break;
    }
}

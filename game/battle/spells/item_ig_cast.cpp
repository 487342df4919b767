// What a spell does when it is cast.
#include <algorithm>

#include "game/battle/behaviours/simple_moves.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/battle/loot/kill_reward.h"
#include "game/battle/spells/item_effect.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/enemy_spawn.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/random.h"
#include "game/rules/spells/item_ig.h"
#include "game/rules/spells/user_item.h"
#include "game/ui/range_aoe.h"
#include "game/ui/resources_ex.h"

// Faces are touched, and feet are struck: from a giant's face they would be out of reach. And who stands near
// the upper edge has the head above the field. So from there on the place follows the finger at half its
// pace, and waits at the edge.
Vec2 cItemIG::placeToStrike(Vec2 finger) const {
    constexpr float kWell = 0.8f;  // within the spell's reach, as its enemy may still walk
    constexpr float kNear = 60, kHeads = 100;
    Vec2 at = battle().convertToGameSpace(finger);
    if (const cHero* enemy = cItemEffect::findMeant(_itemId, at)) {
        float reach = kWell * float(cRangeAOE(getStrValue("range_aoe")).radiusH);
        at = {std::max(at.x, 0.f), std::min(at.y, enemy->position().y + reach)};  // some hang over the castle
    }
    float edge = battle()._rectGame.maxY(), near = edge - kNear;
    if (at.y > near && at.y < edge + kHeads) at.y = std::min((near + at.y) / 2, edge);
    return at;
}

void cItemIG::usingItem(Vec2 point) const {
    if (_itemId == cCardGenerate::RANDOM_SPELL)
        return usingSpellRandom(point, battle().getDeck().getTypeRandomSpell());
    int level = cSingleton<cUserItem>::GetInstance()->getLevelItem(_itemId);
    battle().dropSpell(_itemId, level, point, 0);
}

static void appear(cHero* unit) {
    unit->fadeTo();
    unit->addEffectLight();
}

static void addEnemy(const cHeroInfo& info, Vec2 point) {
    cHero* enemy = battle().getHeroFactory().addHero(info);
    if (!enemy) return;
    appear(enemy);
    point = battle().moveInside(point);
    enemy->setSubState(cHero::SUB_APPEARING, false);
    if (auto* walk = dynamic_cast<cBehaviorMoveToAppear*>(enemy->getCurState())) walk->moveTo(point);
    enemy->setPosHero(point);
}

static void addFriend(Vec2 point) {
    cGameView& view = battle();
    std::string army = battle().getDeck().drawArmyId();
    if (army.empty()) return;
    cCardLevel card;
    card.setHeroCard(army, Random::between(2, 3));
    cHero* unit = view.dropArmy(card, view.moveInside(point), 0);
    if (!unit) return;
    appear(unit);
    if (cArmyLimit* limit = view.getArmyLimit()) limit->increaseArmy();
}

void cItemIG::usingSpellRandom(Vec2 point, int outcome) {
    constexpr int kScatter = 30, kStronger = 5;
    if (outcome == cCardGenerate::TO_SPELL) {
        if (std::string spell = battle().getDeck().drawSpell(); !spell.empty())
            return cItemIG(spell).usingItem(point);
        outcome = cCardGenerate::TO_ARMY;
    }
    if (outcome == cCardGenerate::TO_ARMY) return addFriend(point);
    if (outcome == cCardGenerate::TO_GOLD) {
        int x = Random::between(-kScatter, kScatter), y = Random::between(-kScatter, kScatter);
        cHeroInfo gold(goldEnemy(), 1);
        gold.level = 1;
        return addEnemy(gold, point + Vec2{float(x), float(y)});
    }
    cSpawnInfo drawn = battle().getMapLoader().getEnemySpawn()->getRandomEnemy();
    cHeroInfo enemy(drawn.getEnemyID(), 1);
    enemy.level = drawn.getLevelEnemy() + kStronger;
    addEnemy(enemy, point);
}

Node* cItemIG::addAreaMarker() {
    auto* marker = layouts().createWithURL("item/item_AOE.csb");
    marker->setScale(0.5f);
    marker->setVisible(false);
    marker->playActionLoop("idle");
    battle().addToForegroundView(marker->owner(), kMark);
    return marker->owner();
}

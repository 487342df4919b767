#include "game/battle/cards/card_on_field.h"

#include <algorithm>

#include "engine/scene/action.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/ai_tracking.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/ui_game.h"
#include "game/battle/units/hero.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/services/haptics.h"
#include "game/ui/messages.h"

static bool isArmyFull() {
    const cArmyLimit* limit = battle().getArmyLimit();
    return limit && limit->isFull();
}

// --- Who takes it

// The card's figure stands on the finger: some lay it over the cat that they mean, others point at its face.
static cHero* getHeroCanMerge(const cCardLevel& card, Vec2 point) {
    constexpr Vec2 kBetween{0, 10};
    return battle().getTeam(0).findTouched(point + kBetween, [&](const cHero& unit) {
        return unit.isCanMerge() && battle().getDeck().isCanMerge(unit, card);
    });
}

cHero* CardOnField::findWeakest(const cTeam& team, const cCardLevel& card) {
    cHero* weakest = nullptr;
    for (const Ref<cHero>& unit : team.getListHero()) {
        bool takesIt = unit->isCanMerge() && unit->getHeroID() == card.armyId() &&
                       battle().getDeck().isCanMerge(*unit, card);
        if (takesIt && (!weakest || int(unit->getHealth()) < int(weakest->getHealth()))) weakest = unit;
    }
    return weakest;
}

static cHero* findAutoMerge(const cCardLevel& card) {
    return isArmyFull() ? CardOnField::findWeakest(battle().getTeam(0), card) : nullptr;
}

bool CardOnField::isAutoMerge(const cCardLevel& card) {
    return findAutoMerge(card);
}

// --- While it is dragged

void CardOnField::moveTo(const cCardLevel& card, Vec2 point) {
    setFocus(getHeroCanMerge(card, point));
    battle().getUIGame().checkShowWarningZoneRight(point);
}

void CardOnField::leave() {
    setFocus(nullptr);
    battle().getUIGame().hideWarningZoneRight();
}

void CardOnField::setFocus(cHero* unit) {
    if (unit == _heroFocus) return;
    if (_heroFocus && _heroFocus->isAvailable()) _heroFocus->setFocus(false, false);
    _heroFocus = unit;
    if (unit) unit->setFocus(true, false);
}

// --- Let go there

static bool mergeInto(cHero* unit, const cCardLevel& card, bool isAuto) {
    if (!unit) return false;
    std::string id = unit->getHeroID();
    int star = unit->getStar();
    if (!battle().getDeck().checkMerge(*unit, card)) return false;
    if (cAITracking* tracking = battle().getAITracking())
        isAuto ? tracking->trackMergeArmy(id, star) : tracking->trackMergeArmyRandom(id, star, card.id);
    cSound::playSFX("sounds/level_up.mp3");
    return true;
}

bool CardOnField::merge(const cCardLevel& card, Vec2 point) {
    return mergeInto(getHeroCanMerge(card, point), card, false);
}

bool CardOnField::autoMerge(const cCardLevel& card) {
    return mergeInto(findAutoMerge(card), card, true);
}

static void refuseFullArmy() {
    constexpr int kBump = 1002;
    Node* counter = battle().getArmyLimit()->owner();
    constexpr float kQuick = 1 / 12.f;
    counter->stopActions(kBump);
    counter->run(act::sequence({act::delay(kQuick), act::scaleTo(kQuick, 1.2f), act::scaleTo(0.25f, 1)}),
                 kBump);
    cGameUtils::showRefusal(cText::getText(text_main, "txt_max_army_size"));
    battle().skipWave();  // who goes on with a full army is ready, too
}

cHero* CardOnField::place(const cCardLevel& card, Vec2 point) {
    if (isArmyFull()) {
        refuseFullArmy();
        return nullptr;
    }
    point = battle().checkOutSide(point - Vec2{0, 20});
    if (battle().isPVPMode())
        point.x = std::min(point.x, battle()._rectGame.maxX() / 2);  // the player's half
    cHero* unit = battle().dropArmy(card, point, 0);
    if (!unit) return nullptr;
    if (cArmyLimit* limit = battle().getArmyLimit()) limit->increaseArmy();
    unit->playEffectMergeVariant();
    cSound::playSFX("sounds/army_drop_1.mp3");
    cGameUtils::vibrate();
    return unit;
}

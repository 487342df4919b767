#include "game/battle/field/hero_factory.h"

#include "game/battle/behaviours/state_machine_behavior.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/core/random.h"
#include "game/rules/army/data_balance.h"
#include "game/ui/figures/character_obj.h"
#include "game/ui/node_action.h"
#include "game/ui/node_effects.h"

void cHeroFactory::setLayerGame(Node* layer) {
    for (cTeam& team : _teams) team.setLayerGame(layer);
}

// --- New units

cHero* cHeroFactory::addHero(const cHeroInfo& info) {
    cHero* hero = cHero::create(info);
    if (!hero) return nullptr;
    getTeam(info.team).addHero(hero);
    hero->setSpeedUp(battle().getGameSpeed());
    hero->setPause(battle().isPause());
    return hero;
}

static void tell(cHero& hero, const char* event) {
    if (auto* state = hero.getCurState()) state->invoke(event, nullptr);
}

cHero* cHeroFactory::addHeroTeam(cHeroInfo info) {
    auto* army = armies().getArmy(info.id);
    info.level = army ? army->getCurLevel() : 1;
    cHero* hero = addHero(info);
    if (!hero) return nullptr;
    if (auto* rig = hero->getAnim()) rig->loadSkinStar(info.star);
    hero->updateMarkerPoint(false);
    tell(*hero, EVENT_CHECK_POS_MOVE);
    tell(*hero, EVENT_FIRST_DROP);
    return hero;
}

cHero* cHeroFactory::getRandomHero(int team) const {
    int count = int(_teams[size_t(team)].getListHero().size());
    return _teams[size_t(team)].getHeroAtIdx(Random::between(0, count - 1));
}

// --- Each tick

void cHeroFactory::onUpdate(float dt) {
    if (!_isEnable) return;
    for (cTeam& team : _teams) team.onUpdateTarget();
    for (cTeam& team : _teams) team.onUpdate(dt);
}

void cHeroFactory::onUpdateCastle(float dt) {
    for (cTeam& team : _teams) team.onUpdateCastle(dt);
}

// --- To all of them

void cHeroFactory::setPause(bool pause) {
    for (cTeam& team : _teams) team.setPause(pause);
}

void cHeroFactory::setSpeedUp(float factor) {
    for (cTeam& team : _teams) team.setSpeedUp(factor);
}

void cHeroFactory::setDebugRange(int team, bool on) {
    cHero::_isShowRangeDebug[team] = on;
    getTeam(team).setDebugRange(on);
}

// --- Merge arrows

static constexpr const char* kMergeArrow = "merge_arrow";

static void showMergeArrow(cHero& hero) {
    Node* arrow = hero.child(kMergeArrow);
    if (!arrow) {
        arrow = cGameUtils::createEffectMergeArrow();
        arrow->setName(kMergeArrow);
        arrow->setY(112);  // above the health bar
        arrow->setScale(0.5f);
        hero.addChild(arrow, kMark);
    }
    arrow->setVisible(true);
    arrow->component<cNodeAction>(cNodeAction::COMPONENT_NAME)->playActionContinue("show", "idle");
}

static void hideMergeArrow(const cHero& hero) {
    Weak<Node> arrow = hero.child(kMergeArrow);
    if (!arrow) return;
    arrow->component<cNodeAction>(cNodeAction::COMPONENT_NAME)->playActionNoLoop("hide", [arrow] {
        arrow->setVisible(false);
    });
}

void cHeroFactory::checkNotify(const std::string& armyId, int star, cHero* except) {
    const cCardGenerate& deck = battle().getDeck();
    bool isHighest = star == deck._limitLevelMerge;
    for (const Ref<cHero>& hero : getTeam(0).getListHero()) {
        if (!hero->isAvailable()) continue;
        if (armyId.empty()) {
            hideMergeArrow(*hero);
        } else if (hero != except && !hero->isSubState(cHero::SUB_ON_SLOT) && !isHighest &&
                   hero->getStar() == star && !deck.getMergeValue(armyId, hero->getHeroID()).empty()) {
            showMergeArrow(*hero);
        }
    }
}

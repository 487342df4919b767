#include "game/battle/arena/pvp_process.h"

#include <iterator>

#include "game/battle/arena/ai_logic.h"
#include "game/battle/arena/effect_count_down.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/deck/card_level.h"
#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/pvp_time_left.h"
#include "game/battle/hud/ui_game.h"
#include "game/core/utils.h"
#include "game/rules/boosts/power_up.h"
#include "game/ui/resources_ex.h"

const cPvPProcess::Moment cPvPProcess::kMoments[]{
    {109, &cPvPProcess::countDown},         {120, &cPvPProcess::doubleDamage},
    {179, &cPvPProcess::announceMana},      {180, &cPvPProcess::doubleMana},
    {297, &cPvPProcess::announceLastCards}, {300, &cPvPProcess::takeCards},
    {347, &cPvPProcess::countLastSeconds},  {361.5f, &cPvPProcess::endBattle},
};

static cPvPTimeLeft* banner() {
    return battle().getUIGame()._timeLeft;
}

// In the middle of the screen; the battle stays visible through it.
static cNodeAction* addOverlay(const char* layout) {
    constexpr uint8_t kHalf = 127;
    auto* overlay = layouts().createWithURL(layout);
    battle().getNodeUI()->addChild(overlay->owner(), kMark);
    cUtils::setPositionPercent(overlay->owner(), {50, 50});
    overlay->setOpacity(kHalf);
    return overlay;
}

static void announce(const char* layout, cNodeAction::Callback then = {}) {
    cNodeAction* notice = addOverlay(layout);
    notice->_removeCallback = std::move(then);
    notice->setAutoRemoved(0);
}

cPvPProcess::cPvPProcess() {
    _secondsLeft = addOverlay("nodes/pvp_seconds_left.csb");
    _secondsLeft->setVisible(false);
    cNodeAction* digits = addOverlay("nodes/pvp_count_down.csb");
    digits->setVisible(false);
    _countDown = digits->owner()->obtain<cEffectCountDown>();
}

// One a tick, however long that was.
void cPvPProcess::onUpdate(float dt) {
    _elapsed += dt;
    if (_next < std::size(kMoments) && _elapsed >= kMoments[_next].time) (this->*kMoments[_next++].happen)();
}

void cPvPProcess::stop() {
    if (_suddenDeath) _suddenDeath->playActionNoLoop("hide");
    bool isTimeUp = _next == std::size(kMoments);
    if (!isTimeUp) _countDown->owner()->removeFromParent();  // it would count on, and tell that it is
}

// --- The moments

void cPvPProcess::countDown() {
    _countDown->playCountDown(false);
}

void cPvPProcess::doubleDamage() {
    constexpr float kToTheEnd = 240;
    announce("nodes/pvp_sudden_death.csb", [] { announce("nodes/pvp_extra_time.csb"); });
    battle().getPowerUp().atkDamageAll = 2;
    if (banner()) {
        banner()->setTimeLeft(kToTheEnd);
        banner()->showIconSudden("icon_dmg");
        banner()->playAnim("x2_dmg");
    }
    Node* place = battle().getNodeUI()->find("marker_suddendeath");
    if (!place) return;
    _suddenDeath = layouts().createWithURL("nodes/effect_suddendeath.csb");
    place->addChild(_suddenDeath->owner());
    _suddenDeath->setOpacity(127);
    _suddenDeath->playActionContinue("show", "idle");
    if (Node* red = _suddenDeath->owner()->find("bg_effect")) cUtils::expandBackground(red);
}

void cPvPProcess::showSecondsLeft() {
    _secondsLeft->setVisible(true);
    _secondsLeft->setAutoHide(0);
}

void cPvPProcess::announceMana() {
    _secondsLeft->_hideCallback = [] { announce("nodes/pvp_x2_mana.csb"); };
    showSecondsLeft();
}

void cPvPProcess::doubleMana() {
    if (battle().getManaBar()) battle().getManaBar()->setRegenFactor(2);
    battle().getAILogic()->setManaMultiplier(2);
    if (banner()) banner()->showIconSudden("icon_mana");
}

void cPvPProcess::announceLastCards() {
    announce("nodes/pvp_block_next_card.csb", [this] { showSecondsLeft(); });
}

void cPvPProcess::takeCards() {
    constexpr int kOpponentsLast = 3;
    if (cHeroBarList* hand = battle().getHeroBarList()) {
        hand->setRefillEnabled(false);
        hand->setNumArmy(0);
        hand->setNextHero({});
    }
    battle().getAILogic()->setActionBudget(kOpponentsLast);
    if (banner()) {
        banner()->showIconSudden("icon_no_card");
        banner()->playAnim("over_time");
    }
}

void cPvPProcess::countLastSeconds() {
    _countDown->_matchOverAfter = true;
    _countDown->playCountDown(true);
}

void cPvPProcess::endBattle() {
    battle().endGame(cGameView::TIME_OUT, false);
}

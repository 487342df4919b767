#include "host/battle_keys.h"

#include "engine/scene/loop.h"
#include "game/battle/hand/army_limit.h"
#include "game/battle/units/hero.h"
#include "game/battle/view/game_view.h"
#include "game/battle/view/hero_factory.h"
#include "game/battle/view/mana_bar.h"
#include "game/core/random.h"
#include "game/data/data_balance.h"

static void buyUnit(cGameView& battle, const std::string& id) {
    constexpr int kStar = 1;
    auto* army = cSingleton<cDataBalance>::GetInstance()->armyList()->getArmy(id);
    int price = army->getManaPrice(kStar);
    if (!battle.getManaBar()->isCanBuy(price) || battle.getArmyLimit()->isFull()) return;
    battle.getManaBar()->addCost(price);
    battle.getArmyLimit()->increaseArmy();
    cHero* hero = battle.getHeroFactory().addHeroTeam({id, 0, kStar});
    hero->setPosHero({200, 80 + Dice::unit() * 200});
    battle.skipWave();
}

static bool onKey(const KeyEvent& event) {
    auto& battle = *cGameView::_gameViewInstance;
    auto& armies = cSingleton<cDataBalance>::GetInstance()->armyList()->_listArmy;
    size_t card = event.character - '1';
    if (event.key != Key::Character || card >= std::min<size_t>(9, armies.size())) return false;
    if (battle.isPlaying() && !battle.isPause()) buyUnit(battle, armies[card]);
    return true;
}

void watchForBattles() {
    static Weak<cGameView> s_known;
    auto* battle = cGameView::_gameViewInstance;
    if (battle && battle != s_known) {
        auto* keys = make<KeyListener>();
        keys->pressed = onKey;
        battle->owner()->addKeyListener(keys);
        s_known = battle;
    }
    Loop::post(watchForBattles);
}

// A battle on the meadow of the first stage, before its first wave and without lessons: place units and let
// time pass.
#pragma once

#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/enemy_spawn.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/random.h"
#include "game/rules/campaign/stage.h"
#include "game/ui/scene_system.h"
#include "tests/game/game_run.h"

class BattleRun : public GameRun {
protected:
    BattleRun() {
        sdk.setRemote("time_show_boost", 1000000);  // no offers, which pause the battle
        reachLobby();
        begin(0);
    }

    void begin(int level, cStage::Mode mode = cStage::CAMPAIGN) {
        auto* stage = make<cStage>();
        stage->load(1, level, mode, 0);
        begin(stage);
    }

    void begin(cStage* stage) {
        auto lessons = std::exchange(cGameView::_chooseTutorial, nullptr);
        beginLesson(stage);
        cGameView::_chooseTutorial = lessons;
    }
    void beginLesson(cStage* stage) {
        cSceneSystem::toBattle(stage);
        awaitBattle();
    }
    void awaitBattle() {
        wait(1);  // the one before has gone
        for (int second = 0; second < 20 && !(cGameView::_gameViewInstance && view().isPlaying()); ++second)
            wait(1);
        Random::setSeed(1);
        Dice::setSeed(1);
    }

    // The only other enemy is a frozen one that nobody sees: the battle goes on.
    void stopWaves() {
        cHero* last = place("Zombie", 1, {780, 20});
        last->setSubState(cHero::SUB_FROZEN, true);
        last->setSubState(cHero::SUB_HIDDEN, true);
        view().skipWave();
        view().getMapLoader().getEnemySpawn()->setDone();
    }

    template <class Condition>
    bool waitUntil(int seconds, Condition isSo) {
        for (int i = 0; i < seconds && !isSo(); ++i) wait(1);
        return isSo();
    }

    static cGameView& view() { return battle(); }
    static cHero* place(const std::string& army, int team, Vec2 at) {
        cHero* hero = view().getHeroFactory().addHeroTeam({army, team});
        hero->setPosHero(at);
        return hero;
    }
};

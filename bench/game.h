// The whole game on its packed assets, with a player and a battle of one's own.
#pragma once

#include <memory>

#include "engine/app.h"
#include "engine/base/clock.h"
#include "engine/scene/loop.h"
#include "engine/services/files.h"
#include "engine/services/stored_settings.h"
#include "game/battle/boosts/game_speed_ui.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/enemy_spawn.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/singleton.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/server/http_server.h"
#include "game/ui/scene_system.h"

class Game {
public:
    Game() {
        Files::setFolders("build/assets", "build");
        _settings.setText("db_stage_level", "Stage_1:3;");
        for (const char* sound : {"SoundEnable", "MusicEnable"}) _settings.setFlag(sound, false);
        Clock::setSteadySeconds(0);
        cGameView::_chooseTutorial = nullptr;  // lessons let the units stand still
        _app->launched();
        cHttpServer::_baseUrl.clear();  // never a release's own
    }
    virtual ~Game() {
        Loop::reset();
        DroppedAtReload::dropAll();
        Clock::setSteadySeconds({});
    }

    virtual void tick() {
        Clock::setSteadySeconds(Clock::steadySeconds() + 1.0 / 60);
        Loop::tick();
    }
    void pass(int ticks) {
        for (; ticks > 0; --ticks) tick();
    }

    // A battle without an end, into which nobody comes by himself.
    void enterBattle() {
        auto* stage = make<cStage>();
        stage->load(1, 0, cStage::CAMPAIGN, 0);
        cSceneSystem::toBattle(stage);
        while (!cGameView::_gameViewInstance || !battle().isPlaying()) pass(60);
        battle().getTeam(0).getCastle()->setMaxHealth(kEndless, 0);
        battle().getMapLoader().getEnemySpawn()->setIsEnable(false);
        battle().getGameSpeedUI()->setVisible(false);  // its offers would pause the battle
        battle().skipWave();
    }

    static constexpr int kEndless = 1'000'000'000;

    static cHero* addHero(int team, int place) {
        static constexpr const char* kArmies[2][4] = {{"Swordsman", "Archer", "Axe", "Sorcerer"},
                                                      {"Zombie", "SkeletonArcher", "SkeletonSword", "Witch"}};
        cHero* hero = battle().getHeroFactory().addHero({kArmies[team][place % 4], team});
        int column = place % 10 * 20, row = place / 10 % 10 * 26;
        hero->setPosHero({float(team ? 480 + column : 320 - column), float(50 + row)});
        hero->findHeroTarget();
        return hero;
    }

private:
    StoredSettings _settings{":memory:"};
    Replace<Settings> _inPlace{_settings};
    std::unique_ptr<App> _app{createApp()};
};

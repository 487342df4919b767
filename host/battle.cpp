// `./play --headless --fresh battle 1 unit Swordsman 0 200,150 unit Zombie 1 600,150 wait 3 shot x.png`
#include <algorithm>
#include <cctype>
#include <cstdio>
#include <cstdlib>

#include "game/battle/cards/army_limit.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/skills/hero_skill.h"
#include "game/battle/units/hero.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/army_data.h"
#include "game/rules/army/talents_list.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/quests/quest.h"
#include "game/rules/quests/quest_system.h"
#include "game/rules/spells/item_ig.h"
#include "game/rules/spells/user_item.h"
#include "game/ui/scene_system.h"
#include "host/run.h"
#include "host/sample_backend.h"
#include "host/script.h"
#include "host/start.h"

static cGameView& running() {
    if (!cGameView::_gameViewInstance) fail("there is no battle; begin one with the step battle");
    return battle();
}

static void enterStage(const std::string& name) {
    auto* stage = make<cStage>();
    int location = 1, number = 1;
    if (std::sscanf(name.c_str(), "%d-%d", &location, &number) < 2) number = std::exchange(location, 1);
    stage->load(location, std::max(number, 1) - 1, cStage::CAMPAIGN, 0);
    if (name == "arena") {
        stage->setModeGame(cStage::ARENA);
        int score = arena().getRankPoint();
        cSingleton<cPvPData>::GetInstance()->loadData(SampleBackend::nextRival(score));
    } else if (!std::isdigit(name[0])) {
        stage->setModeGame(cStage::SPECIAL_MAP);
        stage->setIsRecord(name == "endless");
        if (!stage->getIsRecord()) stage->setMapUrl(name);
    }
    cSceneSystem::toBattle(stage);
}

// As a new player gets it, with what it has to teach.
static void beginLesson(Words words) {
    awaitStart();
    auto* challenges = cSingleton<cQuestSystem>::GetInstance();
    if (cQuest::create(words[0])) {
        challenges->addQuest(words[0], 0);
        challenges->playQuest(0);
    } else {
        enterStage(words[0]);
    }
    play(1);  // a battle before has gone then
    for (int second = 0; second < 20 && !(cGameView::_gameViewInstance && running().isPlaying()); ++second)
        play(1);
    if (!cGameView::_gameViewInstance) fail("there is no battle called " + words[0]);
}

// As a player gets it who has had all lessons. Its waves wait for the first card.
static void prepareBattle(Words words) {
    auto lessons = std::exchange(cGameView::_chooseTutorial, nullptr);
    beginLesson(words);
    cGameView::_chooseTutorial = lessons;
}

static void beginBattle(Words words) {
    prepareBattle(words);
    running().skipWave();
}

static Vec2 readPoint(const std::string& text) {
    Vec2 at;
    if (std::sscanf(text.c_str(), "%f,%f", &at.x, &at.y) != 2)
        fail("a point of the field is such as 200,150");
    return at;
}

static void placeUnit(Words words) {
    running();  // there must be one
    auto army = cUtils::split(words[0], ":");
    cHeroInfo info(army[0], words[1] == "1");
    if (army.size() > 1) info.variant = army[1];
    cHero* hero = running().getHeroFactory().addHeroTeam(info);
    if (!hero) fail("there is no unit called " + words[0]);
    hero->setPosHero(readPoint(words[2]));
    if (hero->getTeam() == 0) running().getArmyLimit()->increaseArmy();
}

static void castSpell(Words words) {
    running();  // there must be one
    cItemIG(words[0]).usingItem(readPoint(words[1]));
}

// Also those that the player has yet to unlock.
static void chargeSkills(Words) {
    for (int team : {0, 1}) {
        running().getTeam(team).forEachHero([](cHero& unit) {
            if (!unit.getArmyData() || !unit.isAvailable()) return;
            for (auto& [name, talent] : unit.getArmyData()->getTalents()) {
                if (unit.getSkill(name)) continue;
                cHeroSkill* skill = cTalentsList::createComponent(name);
                skill->setName(name);
                unit.addComponent(skill);
                skill->loadTalent(1, talent);
            }
            unit.setFullCountDownSkill();
        });
    }
}

static void packItems(Words words) {
    awaitStart();
    auto items = cUtils::split(words[0], "|");
    for (size_t i = 0; i < std::min<size_t>(items.size(), cUserItem::kSlots); ++i) {
        cSingleton<cUserItem>::GetInstance()->addItem(items[i], 3);
        cSingleton<cUserItem>::GetInstance()->setItemInSlot(int(i), items[i]);
    }
}

static void endBattle(Words words) {
    running().endGame(std::atoi(words[0].c_str()), false);
}

static void useBoost(Words words) {
    awaitStart();
    cBoostSystem::useBoostItem(words[0], true);
}

static void listUnits(Words) {
    for (int team : {0, 1}) {
        for (auto& hero : running().getTeam(team).getListHero())
            std::printf("  %d %-16s %-16s at %3.0f,%3.0f  health %4.0f of %d\n", team,
                        hero->getHeroID().c_str(), std::string(hero->getCurStateName()).c_str(),
                        hero->position().x, hero->position().y, hero->getHealth(), hero->getMaxHealth());
    }
}

static const AddStep s_steps[] = {
    AddStep({"battle",
             {"STAGE"},
             "plays a stage, such as 3, or 2-3 on the second map; or arena, endless, a challenge or a "
             "special map by name",
             beginBattle}),
    AddStep({"prepare", {"STAGE"}, "the same, but the enemies wait for the first card", prepareBattle}),
    AddStep({"lesson", {"STAGE"}, "the same, with what new players are taught there", beginLesson}),
    AddStep({"unit",
             {"ARMY", "TEAM", "POINT"},
             "places a unit, such as Elementalist:ice; team 0 is the player's",
             placeUnit}),
    AddStep({"spell", {"ITEM", "POINT"}, "casts a battle item of the player's", castSpell}),
    AddStep({"spells",
             {"ITEMS"},
             "takes up to three battle items, such as item_heal|item_mana, into the battles to come",
             packItems}),
    AddStep({"skills", {}, "gives all units all their skills, ready to use", chargeSkills}),
    AddStep({"boost", {"ID"}, "uses a boost, such as boost_atk, for the battles to come", useBoost}),
    AddStep({"end", {"RESULT"}, "ends the battle: 0 won, 1 lost", endBattle}),
    AddStep({"units", {}, "prints who is on the battlefield", listUnits}),
};

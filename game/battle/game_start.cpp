// How a battle is set up, and begins.
#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/image_view.h"
#include "engine/widgets/text.h"
#include "game/battle/arena/ai_logic.h"
#include "game/battle/arena/pvp_process.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/ai_tracking.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/field_touch.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/pvp_time_left.h"
#include "game/battle/hud/ui_game.h"
#include "game/battle/result/game_stats.h"
#include "game/battle/tutorial_task.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/enemy_spawn.h"
#include "game/battle/waves/map_loader.h"
#include "game/battle/waves/skip_wave.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/ground.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/running_battle.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_progress.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/resources_ex.h"
#include "game/ui/scene_system.h"
#include "game/ui/tip_drag.h"
#include "game/ui/tutorial_gp.h"

void cGameView::startCampaign(cStage* stage) {
    cHero::kGenerateIdx = 0;
    _gameStats->setStage(stage);
    armies()._mapExpPending.clear();  // of one that was left
    _uiGame->updateStage(stage->getLocation(), stage->getLevel());
    addCastle();
    if (!_mapLoader->loadMap(*_gameStats)) return refuse();
    _state = PREPARING;
    _boosts->show();  // also to the army that an endless run goes on with
    dealHand();
    reportStart();
    if (isPVPMode()) {
        setArenaRules();
    } else {
        countWaves();
        setDifficulty();
        hardenChallenge();
        _boosts->prepareSpeed();
    }
    if (_mapLoader->getMapConfig()._usingSlotCastle) addSlotCaslte();
    showPlace();
    addConveyor();
    addTutorial();
}

// The scene is still being made: it leaves with its first tick.
void cGameView::refuse() {
    owner()->run(act::call([] { cSceneSystem::toLobby(); }));
}

// --- Its steps

static cCastle* buildCastle(cTeam& team, int side, int level) {
    auto* model = cSingleton<cCastleObj>::GetInstance();
    auto* castle = make<cCastle>();
    team.addCastle(castle);
    castle->setHeroInfo({"-1", side});
    castle->addAnimCastle(side);
    castle->setArmorBase(model->getArmor(level), model->getArmorMagic(level));
    castle->setMaxHealth(model->getHealth(level), 0);
    return castle;
}

void cGameView::addCastle() {
    cCastle* own = buildCastle(getTeam(0), 0, cSingleton<cCastleObj>::GetInstance()->getCurLevel());
    if (!isPVPMode()) return;
    own->setPlayerName(player().getPlayerName());
    auto* opponent = cSingleton<cPvPData>::GetInstance();
    buildCastle(getTeam(1), 1, opponent->getLevelCastle())->setPlayerName(opponent->playerName);
}

void cGameView::reportStart() const {
    static constexpr const char* kModes[] = {"classic", "endless", "pvp"};
    int mode = getStage()->getModeGame();
    int stage = mode == cStage::CAMPAIGN ? getStage()->getLevel()
                                         : cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
    qmxSDKv2::logEvent("play_stage", format("play_%s;stage_%d", kModes[mode], stage));
}

void cGameView::countWaves() {
    constexpr int kFirstLessons = 9;
    bool isLesson = getStage()->getLocation() == 1 && getStage()->getLevel() < kFirstLessons;
    if (isLesson && getStage()->getModeGame() == cStage::CAMPAIGN && _skipWave)
        _skipWave->setisSkipRound(false);
    if (_mapLoader->isEndless()) return;
    cEnemySpawn* spawner = _mapLoader->getEnemySpawn();
    int waves = spawner->getNumGroup();
    _uiGame->updateRound(1, waves);
    spawner->_onGroupChanged = [this, waves](int wave) { _uiGame->updateRound(wave + 1, waves); };
}

// From a certain stage on the enemies are stronger: "stage:damage:health:enemies alive".
void cGameView::setDifficulty() {
    std::string rule = qmxSDKv2::getRemoteStr("difficult_game_2", "9:1.85:1.73:12");
    auto parts = cUtils::cut(rule, ":");
    if (parts.size() != 4) return;
    int firstLevel = cUtils::toNumber(parts[0]);
    float damage = cUtils::toFloat(parts[1], 1), health = cUtils::toFloat(parts[2], 1);
    if (firstLevel == -1 || damage == -1 || health == -1 || getStage()->getLevel() < firstLevel) return;
    _enemyDamageScale = damage;
    _enemyHealthScale = health;
    if (int most = cUtils::toNumber(parts[3]); most > 0) _mapLoader->_maxEnemyBound = most;
}

void cGameView::hardenChallenge() {
    const cQuestProgress* progress = getStage()->getQuestProgress();
    const cQuest* quest = progress && isChallengeMode() ? progress->getQuest() : nullptr;
    if (!quest) return;
    _enemyDamageScale += quest->getGrowth();
    _enemyHealthScale += quest->getGrowth();
}

void cGameView::setArenaRules() {
    constexpr float kToExtraTime = 120;
    _deck->_isEnableExpUp = false;
    _aiTracking = std::make_unique<cAITracking>();
    RunningBattle::isInArena = true;
    cDataBase::getTable(db_pvp)->setBool("is_quit_pvp", true);  // until the battle has ended
    for (const char* name : {"btnIGM", "btnSpeed"})
        if (Node* button = _nodeUI->find(name)) button->setVisible(false);
    const ulo::Json& rules = cDataJson::getJson(json_game_init).at("pvp");
    if (_manaBar) {
        int most = rules.toInt("mana_max");
        _manaBar->setMaxMana(most);
        _manaBar->setManaRegen(rules.toFloat("mana_regen"));
        _manaBar->addCost(most - int(std::min(rules.toFloat("percent_mana_init"), 1.f) * float(most)));
    }
    if (_armyLimit) _armyLimit->setArmyLimit(rules.toInt("army_slot"));
    addOpponent(rules.toInt("army_slot"));
    if (_uiGame->_timeLeft) _uiGame->_timeLeft->setTimeLeft(kToExtraTime);
    _fieldTouch->setIsDragMove(false);
    _fieldTouch->setIsEnemyLink(false);
    setSpeedUp(float(rules.toInt("game_speed_default", 1)));
}

void cGameView::addOpponent(int armySlot) {
    _pvpProcess = std::make_unique<cPvPProcess>();
    _aiLogic = std::make_unique<cAILogic>();
    _aiLogic->load(cSingleton<cPvPData>::GetInstance()->actionsList);
    if (_manaBar) _aiLogic->setRules(*_manaBar, armySlot);
}

// Rain and snow fall behind the units, and hide none.
static void showGround(Node& background, const std::string& ground) {
    background.setPicture(ground);
    if (std::string weather = weatherOf(ground); !weather.empty())
        background.addChild(layouts().createNodeWithURL(weather));
}

void cGameView::showPlace() {
    if (_uiGame->_background) showGround(*_uiGame->_background, groundOf(*getStage()));
    if (_uiGame->_lblStage) _uiGame->_lblStage->setVisible(getStage()->getModeGame() == cStage::CAMPAIGN);
    if (_mapLoader->getMapConfig()._buyCardMana) return;
    if (Node* bar = _nodeUI->find("bot_bar")) bar->setVisible(false);
    if (Node* bonus = _nodeUI->find("next_wave/node_desc")) bonus->setOpacity(0);  // it would bring mana
}

void cGameView::addTutorial() {
    if (isPVPMode() || !_chooseTutorial) return;
    _tutorial = _chooseTutorial(*this);
    if (!_tutorial) return;
    _tutorial->addDialogComponent(_nodeUI);
    _tutorial->addTask();
    _tutorial->init();
    qmxSDKv2::logEvent("tutorial_begin");
}

// --- It begins

void cGameView::openCurtain() {
    _layoutAction->playActionNoLoop("show", [this] { show(); });
}

void cGameView::show() {
    if (_state != PREPARING) return;
    if (isPVPMode() || getStage()->getQuestProgress()) skipWave();
    if (isPVPMode() && _uiGame->_btnSurrender) _uiGame->_btnSurrender->setVisible(true);
    showTimeLeft();
    if (_skipWave && !_isStartGame && getStage()->getLevel() >= 1) _skipWave->setVisible(true);
    checkDoneTask(TASK_BATTLE_BEGINS);
    _state = PLAYING;
    _boosts->show();
}

void cGameView::showTimeLeft() {
    cPvPTimeLeft* banner = _uiGame->_timeLeft;
    auto* quest = getStage()->getQuestProgress();
    bool isToBeSurvived = quest && quest->isSurvivalMode();
    if (!banner || !(isPVPMode() || isToBeSurvived)) return;
    banner->setVisible(true);
    if (isToBeSurvived) banner->setTimeLeft(float(quest->_conditions.getConditionValue("time_end")));
}

void cGameView::skipWave() {
    if (_isStartGame) return;
    _isStartGame = true;
    _tipDrag->setVisible(false);
    if (_skipWave) _skipWave->setState(cSkipWave::HIDDEN);
}

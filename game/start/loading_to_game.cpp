#include "game/start/loading_to_game.h"

#include <utility>
#include <vector>

#include "engine/base/clock.h"
#include "engine/scene/loop.h"
#include "engine/widgets/bars.h"
#include "game/battle/cards/tip_merge.h"
#include "game/core/random.h"
#include "game/core/text.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/army_data.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/server/game_config.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/misc.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/qmx_sdk.h"
#include "game/start/game_play.h"
#include "game/start/preparation.h"
#include "game/ui/counting.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"
#include "game/ui/scene_system.h"

sLoadingToGame::sLoadingToGame() = default;
sLoadingToGame::~sLoadingToGame() = default;

bool sLoadingToGame::init() {
    sScene::init("scenes/loading_to_game.csb");
    _useTips = qmxAdReward::_isSkipAds || cMisc::isRemoveAds() || !qmxAdReward::isNativeAdsReady();
    if (auto* bar = getUI()->find<LoadingBar>("node_loading/loading")) {
        bar->setPercent(0);
        bar->setSliced(true);
        bar->run(LoadingTo::create(2.5f, 100));
    }
    run(act::sequence({act::delay(3.5f), act::call([this] { finish(); })}));
    return true;
}

void sLoadingToGame::onEnter() {
    qmxAdReward::showAdBanner();
    for (auto* effect : {"nodes/effect_appear.csb", "nodes/effect_merge.csb"})  // the battle needs them soon
        layouts().createWithURL(effect);
}

void sLoadingToGame::onExit() {
    if (!cGameUtils::keepsBanner(_stage)) qmxAdReward::hideAdBanner();
    qmxAdReward::hideNativeAds();
    qmxAdReward::loadNativeAds();
}

void sLoadingToGame::setStage(cStage* stage) {
    _stage = stage;
    prepare(Preparation::forBattle(*stage));
    showTipOrAd();
}

void sLoadingToGame::setLoadingTo(int target) {
    _loadingTo = target;
    if (target != LOBBY) return;
    prepare(Preparation::forLobby());
    qmxAdReward::refesh();
    showTipOrAd();
}

void sLoadingToGame::prepare(Preparation* next) {
    _preparation = next;
    addChild(next);
}

void sLoadingToGame::showTipOrAd() {
    if (!_useTips) return showNativeAds();
    addTipMerge();
    if (!isTipAvail()) addTipRandom();
}

static void showPanel(Node* ui, const char* shown, const char* hidden) {
    if (auto* panel = ui->find(shown)) panel->setVisible(true);
    if (auto* panel = ui->find(hidden)) panel->setVisible(false);
}

void sLoadingToGame::showNativeAds() {
    showPanel(getUI(), "root_ads", "root");
    qmxAdReward::showNativeAds();
}

namespace {
// One army placed when there is only `first`, else two that merge.
struct Tip {
    int progress;  // stages won in the first location
    const char *first, *second = nullptr, *result = nullptr;
};
}
static constexpr Tip kAxe{5, "Archer", "Swordsman", "Axe"};
static constexpr Tip kSwordCaster{10, "Healer", "Swordsman", "Sword-caster"};
static constexpr Tip kSorcerer{13, "Healer", "Archer", "Sorcerer"};

static void show(cTipMerge& place, const Tip& tip) {
    if (tip.second)
        place.setArmyMergeId(tip.first, tip.second, tip.result);
    else
        place.setArmyId(tip.first);
}

static int progress() {
    return cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
}

// Another one each time, of what the player knows. Expeditions bring the first gems.
void sLoadingToGame::tellTip() {
    std::vector<const char*> known{"txt_flying_tip"};
    for (auto [feature, tip] :
         {std::pair{feature_castle, "txt_tip_guards"}, std::pair{feature_forging, "txt_tip_forge"},
          std::pair{feature_raid, "txt_tip_expedition"}, std::pair{feature_raid, "txt_tip_gems"}})
        if (cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature)) known.push_back(tip);
    setPartText(getUI(), "root/lblTip",
                cText::getText(text_ui, known[size_t(Clock::unixTime()) % known.size()]));
}

void sLoadingToGame::addTipMerge() {
    showPanel(getUI(), "root", "root_ads");
    tellTip();
    auto* place = getUI()->find("root/tip");
    if (!place) return;
    _tipMerge = place->obtain<cTipMerge>();
    _tipMerge->_pace = 0.4f;
    _tipMerge->_stopLevel = 3;

    int won = progress();
    if (won == 3) return _tipMerge->setArmyId(Random::next() % 2 == 0 ? "Swordsman" : "Archer");
    for (const Tip& tip :
         {Tip{-1, "Swordsman"}, Tip{1, "Archer"}, kAxe, Tip{8, "Healer"}, kSwordCaster, kSorcerer})
        if (tip.progress == won) show(*_tipMerge, tip);
}

bool sLoadingToGame::isTipAvail() const {
    return _tipMerge && _tipMerge->getFirstArmy();
}

void sLoadingToGame::addTipRandom() {
    if (!_tipMerge) return;
    int won = progress();
    int kinds = won < 5 ? 1 : won <= 10 ? 2 : won <= 12 ? 3 : 4;
    int kind = kinds == 1 ? 0 : Random::next() % kinds;
    if (kind == 0) {
        constexpr const char* kArmies[] = {"Swordsman", "Axe", "Archer"};
        return _tipMerge->setArmyId(kArmies[Random::next() % 3]);
    }
    constexpr Tip kMerges[] = {kAxe, kSwordCaster, kSorcerer};
    show(*_tipMerge, kMerges[kind - 1]);
}

static Scene* toLobby() {
    cSingleton<cGameConfig>::GetInstance()->checkLoad();
    arena().checkEndBattlePass();
    qmxSDKv2::loadRemoteConfig();
    return cSceneSystem::setScene(scene_lobby);
}

static Scene* toBattle(cStage* stage) {
    cArmyData::_listArmyLevelUp.clear();
    auto* battle = sGamePlay::create();
    battle->setStage(stage);
    Loop::switchTo(battle);
    return battle;
}

void sLoadingToGame::finish() {
    if (_loadingTo != BATTLE && _loadingTo != LOBBY) return;
    Scene* next = _loadingTo == BATTLE && _stage ? toBattle(_stage) : toLobby();
    if (_preparation) next->addChild(_preparation);
}

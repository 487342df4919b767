#include "game/ui/scene_system.h"

#include "engine/scene/loop.h"
#include "game/core/startup.h"
#include "game/screens/lobby/lobby.h"
#include "game/services/qmx_ad_reward.h"
#include "game/start/character_review.h"
#include "game/start/game_play.h"
#include "game/start/loading_to_game.h"
#include "game/start/logo.h"
#include "game/start/splash_screen.h"

template <class T>
static Scene* create() {
    return T::create();
}

const std::array<SceneFactory, 6> s_scene_arr_create_func{
    create<sLogo>,          create<sSplashScreen>, create<sLobby>,
    create<sLoadingToGame>, create<sGamePlay>,     create<sCharacterReview>,
};

Scene* cSceneSystem::setScene(int id, int transition) {
    constexpr float kCrossFade = 0.5f;
    Scene* scene = s_scene_arr_create_func.at(id)();
    Loop::switchTo(scene, transition == -1 ? 0 : kCrossFade);
    _curSceneID = id;
    return scene;
}

void cSceneSystem::toBattle(cStage* stage) {
    static_cast<sLoadingToGame*>(setScene(scene_loading))->setStage(stage);
}

void cSceneSystem::toLobby() {
    static_cast<sLoadingToGame*>(setScene(scene_loading))->setLoadingTo(sLoadingToGame::LOBBY);
}

void cSceneSystem::restart() {
    cStartup::begin();  // already now: what came to the old player's sets would be lost
    Loop::switchTo([] {
        DroppedAtReload::dropAll();
        qmxAdReward::hideAdBanner();  // that a battle has kept
        cStartup::begin();
        _curSceneID = scene_logo;
        return s_scene_arr_create_func[scene_logo]();
    });
}

// The game's screens, by id, and the switch from one to the next.
#pragma once

#include <array>

class Scene;
class cStage;

enum eScene {
    scene_logo,  // brings the data up
    scene_splash,
    scene_lobby,
    scene_loading,  // between lobby and battle, both ways
    scene_battle,
    scene_character_review,  // for developers
};

using SceneFactory = Scene* (*)();
extern const std::array<SceneFactory, 6> s_scene_arr_create_func;

class cSceneSystem {
public:
    // The new scene runs from the end of this tick on, so that the caller may still tell it what to do. It
    // replaces the old one at once with -1, else with a cross-fade.
    static Scene* setScene(int id, int transition = -1);

    // Through the loading scene.
    static void toBattle(cStage* stage);
    static void toLobby();

    // Ends the game as it runs, and begins anew with the logo. Safe to call from anywhere: the running scene
    // leaves first, then all that belongs to the player is dropped.
    static void restart();

    inline static int _curSceneID = -1;  // stays at the loading scene during a battle
};

namespace cGameUtils {
// Begins anew with what is saved. Safe inside clicks, replies and enter hooks.
inline void reloadGame() {
    cSceneSystem::restart();
}
}

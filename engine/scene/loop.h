// The heart beat: ticks of exactly 1/60 s, and the running scene.
//
// One tick: input and what came from outside, actions and timelines, updates, scene switch, release pool.
#pragma once

#include <functional>

#include "engine/base/object.h"

class Scene;

class Loop {
public:
    static constexpr float kTick = 1.0f / 60;

    static void tick();
    // For a display: makes the ticks that fit into the passed time, four at the most. The rest of a long
    // pause is dropped. Returns whether there is something new to draw.
    static bool advance(double seconds);
    static void halt();    // in the background
    static void resume();  // the time in between does not count
    static bool isHalted();

    // The scene runs from the end of this tick on; of several the last one asked for wins. A cross-fade is
    // only a picture: the old scene has left.
    static void switchTo(Scene* scene, float crossFade = 0);
    // The same for a scene that may be made only after the old one has left. No scene that is asked for
    // meanwhile takes its place.
    static void switchTo(std::function<Scene*()> makeScene);
    static Scene* scene();  // the running one, null before the first

    // What is left of the old scene during a cross-fade: draw it over the running one.
    struct Fading {
        Scene* scene;
        float opacity;  // 1 to 0; the scene is null when nothing fades
    };
    static Fading fading();

    // Runs the closure in the next tick, right after its input. Callable from any thread: replies come in
    // this way.
    static void post(std::function<void()> closure);

    static void reset();  // leaves the scene and forgets everything, for tests and shutdown

private:
    static void leaveScene();
    static void switchScene();
};

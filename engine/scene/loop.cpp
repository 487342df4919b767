#include "engine/scene/loop.h"

#include <algorithm>
#include <vector>

#include "engine/base/posted.h"
#include "engine/draw/picture.h"
#include "engine/scene/event.h"
#include "engine/scene/heartbeat.h"
#include "engine/scene/scene.h"
#include "engine/scene/touch_route.h"
#include "engine/services/settings.h"

namespace {
// For good: a process may end while a scene stands, which would reach for what is gone by then.
Ref<Scene>&s_scene = *new Ref<Scene>, &s_next = *new Ref<Scene>, &s_fadingScene = *new Ref<Scene>;
std::function<Scene*()>& s_makeNext = *new std::function<Scene*()>;
float s_crossFade = 0, s_fadeLeft = 0, s_fadeTime = 0;
double s_time = 0;
bool s_halted = false, s_resumed = false, s_isKept = true;
}

void Loop::leaveScene() {
    if (s_scene) s_scene->leaveStage();  // which may still ask for the running scene
    s_scene = nullptr;
}

void Loop::switchScene() {
    if (!s_next && !s_makeNext) return;
    Ref<Scene> old = s_scene;
    leaveScene();
    // Leaving may have asked for yet another scene: the last one wins.
    auto make = std::exchange(s_makeNext, nullptr);
    Ref<Scene> next = make ? Ref<Scene>(make()) : std::exchange(s_next, nullptr);
    if (!next) return;
    s_fadeTime = s_fadeLeft = std::exchange(s_crossFade, 0);
    s_fadingScene = s_fadeTime > 0 ? old : nullptr;
    s_scene = next;
    next->enterStage();
    Pictures::forgetUnused();
    Texture::sceneChanged();
}

void Loop::tick() {
    auto posted = Posted::take();  // before the input: what a tap posts waits for the next tick
    TouchRoute::deliver();
    for (auto& closure : posted) closure();
    Heartbeat::stepActions(1.0 / 60);
    Heartbeat::stepUpdates(1.0 / 60);
    if (s_fadingScene && (s_fadeLeft -= kTick) <= 0) s_fadingScene = nullptr;
    switchScene();
    ReleasePool::drain();
    bool wasKept = std::exchange(s_isKept, Settings::get().commit());
    if (wasKept && !s_isKept) sendEvent(Settings::kRefused);
}

bool Loop::advance(double seconds) {
    constexpr double kMost = 4, kEarly = 0.25;  // displays tremble: who is early still gets its picture
    if (s_halted) return false;
    if (std::exchange(s_resumed, false)) seconds = 0;
    double passed = seconds * 60;
    s_time = std::min(s_time + passed, kMost + 0.5);
    int ticks = int(s_time + kEarly);
    s_time -= ticks;
    // Pictures are led to the middle between too early and too late. At the edge, where displays that aren't
    // exact come again and again, some would get two ticks and others none. It costs the clock 1 % at most.
    double middle = std::min(passed, 1.0) / 2 - kEarly;
    if (ticks > 0) s_time += (middle - s_time) / 50;
    for (int i = 0; i < ticks && !s_halted; ++i) tick();
    return ticks > 0;
}

void Loop::halt() {
    s_halted = true;
    Settings::get().commit();  // there may be no next tick: a resting game gets killed
}

void Loop::resume() {
    s_halted = false;
    s_resumed = true;
    s_time = 0;
}

bool Loop::isHalted() {
    return s_halted;
}

void Loop::switchTo(Scene* scene, float crossFade) {
    if (s_makeNext) return;
    s_next = scene;
    s_crossFade = crossFade;
}

void Loop::switchTo(std::function<Scene*()> makeScene) {
    s_next = nullptr;
    s_makeNext = std::move(makeScene);
    s_crossFade = 0;
}

Scene* Loop::scene() {
    return s_scene;
}

Loop::Fading Loop::fading() {
    return {s_fadingScene, s_fadingScene ? s_fadeLeft / s_fadeTime : 0};
}

void Loop::post(std::function<void()> closure) {
    Posted::add(std::move(closure));
}

void Loop::reset() {
    s_next = s_fadingScene = nullptr;
    s_makeNext = nullptr;
    leaveScene();
    s_next = nullptr;
    s_halted = s_resumed = false;
    s_isKept = true;
    s_time = 0;
    Posted::take();
    TouchRoute::reset();
    ReleasePool::drain();
}

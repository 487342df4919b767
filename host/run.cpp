#include "host/run.h"

#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <thread>

#include "engine/base/clock.h"
#include "engine/platform/window.h"
#include "engine/scene/loop.h"

static bool s_headless = false;

void setHeadless(bool headless) {
    s_headless = headless;
    if (!headless) return;
    double now = Clock::preciseUnixTime();
    Clock::setSteadySeconds(0);
    Clock::setUnixTime(now);
}

void leave(int status) {
    Loop::reset();  // the scene can't outlive what it was made with
    std::exit(status);
}

void fail(const std::string& message) {
    std::fprintf(stderr, "%s\n", message.c_str());
    leave(1);
}

static void playAtOnce(double seconds) {
    for (long ticks = std::lround(seconds * 60); ticks > 0; --ticks) {
        Clock::setSteadySeconds(Clock::steadySeconds() + 1.0 / 60);
        Loop::tick();
    }
}

void play(double seconds) {
    if (s_headless) return playAtOnce(seconds);
    double start = Clock::steadySeconds(), before = start;
    while (before - start < seconds) {
        if (!Window::takeInput()) leave(0);
        double now = Clock::steadySeconds();
        if (Loop::advance(now - before))
            Window::show();
        else
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        before = now;
    }
}

#include "engine/services/audio.h"

#include <SDL_hints.h>
#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <thread>

#include "engine/base/clock.h"
#include "engine/scene/loop.h"

static const bool s_isSilent = SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");  // before any test asks for sounds

// Other tests may have begun something.
static Audio& silence() {
    Audio::own().stopAll();
    return Audio::own();
}

// Decoding takes its time.
static bool isPlaying(int sounds) {
    for (int tries = 0; tries < 1000 && Mix_Playing(-1) != sounds; ++tries) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        Loop::tick();
    }
    return Mix_Playing(-1) == sounds;
}

TEST(Audio, AnEndedSoundsIdReachesNoOther) {
    Audio& audio = silence();

    int first = audio.play("sounds/mouse_click.mp3", true);
    ASSERT_GT(first, 0);
    EXPECT_TRUE(isPlaying(1));
    audio.stop(first);
    EXPECT_TRUE(isPlaying(0));
    int second = audio.play("sounds/mouse_click.mp3", true);
    EXPECT_NE(first, second);
    audio.stop(first);
    audio.stop(-1);
    EXPECT_TRUE(isPlaying(1));
    EXPECT_EQ(Mix_FadingChannel(0), MIX_NO_FADING);

    int music = audio.playMusic("musics/bgm_lobby.mp3", true);
    EXPECT_EQ(audio.playMusic("missing.mp3", true), -1);
    EXPECT_TRUE(Mix_PlayingMusic());
    audio.stop(music);
    EXPECT_FALSE(Mix_PlayingMusic());
    audio.stopAll();
    EXPECT_EQ(Mix_Playing(-1), 0);
}

TEST(Audio, WhatIsStoppedBeforeItBeginsStaysSilent) {
    Audio& audio = silence();
    audio.stop(audio.play("sounds/thunder.mp3", true));
    EXPECT_EQ(audio.play("sounds/missing.mp3", true), -1);
    int other = audio.play("sounds/ghost.mp3", true);
    EXPECT_TRUE(isPlaying(1));
    audio.stop(other);
    EXPECT_TRUE(isPlaying(0));
}

TEST(Audio, WhatManyDoAtOnceIsHeardOnce) {
    Audio& audio = silence();
    for (auto [now, isHeard] : {std::pair{0.0, true}, {0.03, false}, {0.06, true}}) {
        Clock::setSteadySeconds(now);
        EXPECT_EQ(audio.play("sounds/axe.mp3", false) > 0, isHeard) << now;
    }
    Clock::setSteadySeconds({});
    audio.stopAll();
}

TEST(Audio, WhatIsSilentOrPausedEndsAtOnce) {
    Audio& audio = silence();
    int silent = audio.play("sounds/ghost.mp3", true, 0), paused = audio.play("sounds/thunder.mp3", true);
    EXPECT_TRUE(isPlaying(2));
    audio.pause(paused);
    audio.stop(silent);
    audio.stop(paused);
    EXPECT_EQ(Mix_Playing(-1), 0);
}

TEST(Audio, InACrowdEachIsSofter) {
    Audio& audio = silence();
    audio.play("sounds/ghost.mp3", true);
    EXPECT_TRUE(isPlaying(1));
    int alone = Mix_Volume(0, -1);
    audio.play("sounds/thunder.mp3", true);
    EXPECT_TRUE(isPlaying(2));
    EXPECT_LT(Mix_Volume(1, -1), alone);
    audio.stopAll();
    audio.play("sounds/thunder.mp3", true);
    EXPECT_TRUE(isPlaying(1));
    EXPECT_EQ(Mix_Volume(0, -1), alone);
    audio.stopAll();
}

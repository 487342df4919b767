#include "engine/services/audio.h"

#include <SDL_hints.h>
#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <thread>

#include "engine/scene/loop.h"

// Decoding takes its time.
static bool isPlaying(int sounds) {
    for (int tries = 0; tries < 1000 && Mix_Playing(-1) != sounds; ++tries) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        Loop::tick();
    }
    return Mix_Playing(-1) == sounds;
}

TEST(Audio, AnEndedSoundsIdReachesNoOther) {
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    Audio& audio = Audio::own();

    int first = audio.play("sounds/mouse_click.mp3", true);
    ASSERT_GT(first, 0);
    EXPECT_TRUE(isPlaying(1));
    audio.stop(first);
    int second = audio.play("sounds/mouse_click.mp3", true);
    EXPECT_NE(first, second);
    audio.stop(first);
    audio.stop(-1);
    EXPECT_TRUE(isPlaying(1));

    int music = audio.playMusic("musics/bgm_lobby.mp3", true);
    EXPECT_EQ(audio.playMusic("missing.mp3", true), -1);
    EXPECT_TRUE(Mix_PlayingMusic());
    audio.stop(music);
    EXPECT_FALSE(Mix_PlayingMusic());
    audio.stopAll();
    EXPECT_EQ(Mix_Playing(-1), 0);
}

TEST(Audio, WhatIsStoppedBeforeItBeginsStaysSilent) {
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    Audio& audio = Audio::own();
    audio.stop(audio.play("sounds/thunder.mp3", true));
    EXPECT_EQ(audio.play("sounds/missing.mp3", true), -1);
    int other = audio.play("sounds/ghost.mp3", true);
    EXPECT_TRUE(isPlaying(1));
    audio.stop(other);
    EXPECT_EQ(Mix_Playing(-1), 0);
}

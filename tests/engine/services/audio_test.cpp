#include "engine/services/audio.h"

#include <SDL_hints.h>
#include <SDL_mixer.h>
#include <gtest/gtest.h>

TEST(Audio, AnEndedSoundsIdReachesNoOther) {
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    Audio& audio = Audio::own();

    int first = audio.play("sounds/mouse_click.mp3", true);
    ASSERT_GT(first, 0);
    audio.stop(first);
    int second = audio.play("sounds/mouse_click.mp3", true);
    EXPECT_NE(first, second);
    audio.stop(first);
    audio.stop(-1);
    EXPECT_EQ(Mix_Playing(-1), 1);

    int music = audio.playMusic("musics/bgm_lobby.mp3", true);
    EXPECT_EQ(audio.playMusic("missing.mp3", true), -1);
    EXPECT_TRUE(Mix_PlayingMusic());
    audio.stop(music);
    EXPECT_FALSE(Mix_PlayingMusic());
    audio.stopAll();
    EXPECT_EQ(Mix_Playing(-1), 0);
}

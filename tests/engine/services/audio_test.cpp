#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <fstream>

#include "engine/services/audio.h"
#include "engine/services/files.h"
#include "tests/temp_folder.h"

TEST(Audio, AnEndedSoundsIdReachesNoOther) {
    TempFolder assets;
    // Half a second of silence: 8 bits, mono, 8000 a second.
    std::string header(
        "RIFF\xC4\x0F\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1F\0\0\x40\x1F\0\0\1\0\x08\0data\xA0\x0F\0\0", 44);
    std::ofstream(assets.path + "click.mp3", std::ios::binary) << header << std::string(4000, '\x80');
    Files::setFolders(assets.path, assets.path);
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    Audio& audio = Audio::own();

    int first = audio.play("click.mp3", true);
    ASSERT_GT(first, 0);
    audio.stop(first);
    int second = audio.play("click.mp3", true);
    EXPECT_NE(first, second);
    audio.stop(first);
    audio.stop(-1);
    EXPECT_EQ(Mix_Playing(-1), 1);

    int music = audio.playMusic("click.mp3", true);
    EXPECT_EQ(audio.playMusic("missing.mp3", true), -1);
    EXPECT_TRUE(Mix_PlayingMusic());
    audio.stop(music);
    EXPECT_FALSE(Mix_PlayingMusic());
    audio.stopAll();
    EXPECT_EQ(Mix_Playing(-1), 0);
    Files::setFolders(".", ".");
}

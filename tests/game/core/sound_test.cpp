#include "tests/game/game_run.h"

class Sounds : public GameRun {};

TEST_F(Sounds, FollowThePlayersTwoSwitches) {
    settings.setFlag("SoundEnable", false);
    launch();
    EXPECT_EQ(cSound::playSFX("hit"), -1);
    cSound::playMusic("a");
    cSound::playMusic("b");
    EXPECT_EQ(loudspeaker.log, "a\nstop 0\nb\n");

    loudspeaker.log.clear();
    cSound::setEnableSound(true);
    EXPECT_EQ(cSound::playSFX("hit"), 2);
    cSound::setEnableSound(false);
    EXPECT_EQ(loudspeaker.log, "hit\nsilence\n") << "the music, too";
    EXPECT_TRUE(cSound::_isMusicEnable);

    loudspeaker.log.clear();
    cSound::setEnableMusic(false);
    cSound::playMusic("c");
    EXPECT_EQ(loudspeaker.log, "stop 1\n");
    launch();
    EXPECT_FALSE(cSound::_isMusicEnable) << "also after the next start";
}

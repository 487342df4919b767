#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <fstream>

#include "engine/scene/loop.h"
#include "engine/services/stored_settings.h"
#include "tests/temp_folder.h"

using namespace std::string_literals;

struct StoredSettingsTest : testing::Test {
    TempFolder folder;
    std::string file = folder.path + "settings.db";
};

TEST_F(StoredSettingsTest, ComeBackAsTheyWereKept) {
    const std::string awkward = "it's \"100%\"; DROP TABLE settings;\0\xF0\x9F\x90\xB1\n"s;
    {
        StoredSettings settings(file);
        settings.setText(awkward, awkward);
        settings.setNumber("money", -5'000'000'000);
        settings.setFlag("MusicEnable", false);
        settings.setText("gone", "soon");
        settings.commit();
        settings.remove("gone");
        settings.commit();
        settings.setNumber("money", 1);  // in a tick that never ends
    }
    StoredSettings settings(file);
    EXPECT_EQ(settings.text(awkward, ""), awkward);
    EXPECT_EQ(settings.number("money", 0), -5'000'000'000);
    EXPECT_FALSE(settings.flag("MusicEnable", true));
    EXPECT_EQ(settings.text("gone", "otherwise"), "otherwise");
    EXPECT_TRUE(settings.flag("SoundEnable", true));
}

TEST_F(StoredSettingsTest, AreKeptBeforeTheGameRests) {
    StoredSettings settings(file);
    Replace<Settings> use(settings);
    settings.setNumber("left_at", 1262278800);
    Loop::halt();
    Loop::resume();
    EXPECT_EQ(StoredSettings(file).number("left_at", 0), 1262278800);
}

// Pays in three places each tick, and says when a tick is kept.
[[noreturn]] static void payUntilKilled(const std::string& file, int64_t tick, int kept) {
    StoredSettings settings(file);
    for (;;) {
        ++tick;
        settings.setNumber("gold", -tick);
        settings.setText("chests", std::string(5000, 'c') + std::to_string(tick));
        settings.setNumber("gems", tick);
        if (settings.commit()) (void)!write(kept, &tick, sizeof tick);
    }
}

TEST_F(StoredSettingsTest, AKilledProcessLosesNoTickAndLeavesNoHalfOne) {
    int64_t last = 0;
    for (int round = 0; round < 40; ++round) {
        int pipes[2];
        ASSERT_EQ(pipe(pipes), 0);
        pid_t payer = fork();
        if (payer == 0) payUntilKilled(file, last, pipes[1]);
        close(pipes[1]);
        int64_t kept = 0;
        ASSERT_EQ(read(pipes[0], &kept, sizeof kept), sizeof kept);  // it has begun
        usleep(useconds_t(round * 97));
        kill(payer, SIGKILL);
        waitpid(payer, nullptr, 0);
        while (read(pipes[0], &kept, sizeof kept) == sizeof kept) {
        }
        close(pipes[0]);

        StoredSettings settings(file);
        last = settings.number("gems", 0);
        EXPECT_GE(last, kept);
        EXPECT_EQ(settings.number("gold", 0), -last);
        EXPECT_EQ(settings.text("chests", ""), std::string(5000, 'c') + std::to_string(last));
    }
}

TEST_F(StoredSettingsTest, WhatAFullDiskRefusesIsKeptLater) {
    StoredSettings settings(file);
    settings.setText("db_user", "old");
    ASSERT_TRUE(settings.commit());

    signal(SIGXFSZ, SIG_IGN);
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    rlimit full{std::filesystem::file_size(file + "-wal"), before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    settings.setText("db_user", "new");
    bool kept = settings.commit();
    setrlimit(RLIMIT_FSIZE, &before);

    EXPECT_FALSE(kept);
    EXPECT_EQ(settings.text("db_user", ""), "new");
    EXPECT_EQ(StoredSettings(file).text("db_user", ""), "old");
    EXPECT_TRUE(settings.commit());
    EXPECT_EQ(StoredSettings(file).text("db_user", ""), "new");
}

TEST_F(StoredSettingsTest, OfADamagedFileTheReadablePartGoesOn) {
    {
        StoredSettings settings(file);
        for (int i = 0; i < 40; ++i) settings.setText("set" + std::to_string(i), std::string(5000, 's'));
        settings.commit();
    }
    std::fstream(file, std::ios::in | std::ios::out).seekp(80'000) << std::string(40'000, '?');
    {
        StoredSettings settings(file);
        settings.setNumber("money", 5);
        EXPECT_TRUE(settings.commit());
    }
    StoredSettings settings(file);
    EXPECT_EQ(settings.number("money", 0), 5);
    EXPECT_EQ(settings.text("set0", ""), std::string(5000, 's'));
    EXPECT_TRUE(std::filesystem::exists(file + ".damaged"));
}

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

// As long as it lives, no file grows beyond that size.
class FullDisk {
public:
    explicit FullDisk(rlim_t bytes) {
        signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &_before);
        rlimit full{bytes, _before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &_before); }
    FullDisk(const FullDisk&) = delete;

private:
    rlimit _before;
};

struct StoredSettingsTest : testing::Test {
    // What is on the disk while a game has it open.
    std::string onDisk(const std::string& key) {
        const std::string copy = folder.path + "copy.db";
        for (const char* part : {"", "-wal"})
            std::filesystem::copy_file(file + part, copy + part,
                                       std::filesystem::copy_options::overwrite_existing);
        return StoredSettings(copy).text(key, "");
    }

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
    EXPECT_EQ(onDisk("left_at"), "1262278800");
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

    settings.setText("db_user", "new");
    {
        FullDisk disk(0);
        EXPECT_FALSE(settings.commit());
        EXPECT_TRUE(settings.isRefused());
    }
    EXPECT_EQ(settings.text("db_user", ""), "new");
    EXPECT_EQ(onDisk("db_user"), "old");
    EXPECT_TRUE(settings.commit());
    EXPECT_FALSE(settings.isRefused());
    EXPECT_EQ(onDisk("db_user"), "new");
}

TEST_F(StoredSettingsTest, NeedLittleRoomHoweverLongTheGameIsPlayed) {
    StoredSettings settings(file);
    for (int tick = 0; tick < 2000; ++tick) {
        settings.setText("db_misc", std::string(2000, char('a' + tick % 26)));
        ASSERT_TRUE(settings.commit());
    }
    EXPECT_LT(std::filesystem::file_size(file) + std::filesystem::file_size(file + "-wal"), 400'000);
}

class DamagedSettings : public StoredSettingsTest {
protected:
    static constexpr int kSets = 40;
    static std::string text(int i) { return std::string(3000, char('a' + i % 26)); }
    static std::string key(int i) { return "set" + std::to_string(i); }

    void damage(const std::string& path, int page) {
        std::filesystem::remove(path);
        {
            StoredSettings settings(path);
            for (int i = 0; i < kSets; ++i) settings.setText(key(i), text(i));
            settings.commit();
        }
        std::fstream(path, std::ios::in | std::ios::out).seekp(page * 4096) << std::string(4096, '?');
    }
    static int countSaved(StoredSettings& settings) {
        int left = 0;
        for (int i = 0; i < kSets; ++i) left += settings.text(key(i), "") == text(i);
        return left;
    }
};

TEST_F(DamagedSettings, LoseOnlyTheDamagedPages) {
    for (int page = 2; page < 30; page += 4) {
        const std::string path = folder.path + std::to_string(page);
        damage(path, page);
        for (bool isSeenTo : {false, true}) {  // the game may end before
            StoredSettings settings(path);
            EXPECT_EQ(settings.state(), Settings::State::Repaired) << page;
            if (isSeenTo) settings.endRepair();
            settings.setNumber("money", 5);
            EXPECT_TRUE(settings.commit());
        }
        StoredSettings settings(path);
        EXPECT_EQ(settings.state(), Settings::State::Ready);
        EXPECT_EQ(settings.number("money", 0), 5);
        EXPECT_GE(countSaved(settings), kSets - 2) << page;
        EXPECT_TRUE(std::filesystem::exists(path + ".damaged"));
    }
}

TEST_F(DamagedSettings, WaitForRoomToBeRepairedIn) {
    damage(file, 6);
    auto openWithRoom = [this](rlim_t bytes) {
        FullDisk disk(bytes);
        return StoredSettings(file).state();
    };
    for (rlim_t room : {0, 4096, 60'000}) EXPECT_EQ(openWithRoom(room), Settings::State::Closed) << room;
    StoredSettings settings(file);
    EXPECT_EQ(settings.state(), Settings::State::Repaired);
    EXPECT_GE(countSaved(settings), kSets - 2);
}

// What a kill can leave of a repair.
TEST_F(DamagedSettings, AreRepairedInTheEnd) {
    auto expectRepaired = [this](const char* stoppedAt) {
        StoredSettings settings(file);
        EXPECT_EQ(settings.state(), Settings::State::Repaired) << stoppedAt;
        EXPECT_GE(countSaved(settings), kSets - 2) << stoppedAt;
    };
    damage(file, 6);
    std::ofstream(file + ".rescued") << "half a file";
    expectRepaired("writing what is left");

    std::filesystem::rename(file, file + ".rescued");
    {
        StoredSettings other(folder.path + "other.db");
        for (int i = 0; i < kSets; ++i) other.setText(key(i), "foreign");
        other.commit();
        std::filesystem::copy_file(folder.path + "other.db-wal", file + "-wal");
    }
    expectRepaired("changing places, with the damaged file's log still there");

    std::filesystem::remove(file + ".damaged-wal");
    std::filesystem::remove(file);
    expectRepaired("making room, as older games did before they wrote");
}

TEST_F(StoredSettingsTest, AreClosedToASecondGameAndWhereTheDiskRefuses) {
    auto first = std::make_unique<StoredSettings>(file);
    first->setText("db_user", "old");
    first->commit();
    StoredSettings second(file);
    EXPECT_EQ(second.state(), Settings::State::InUse);
    second.setText("db_user", "new");
    EXPECT_FALSE(second.commit());
    first = nullptr;
    second.reopen();
    EXPECT_EQ(second.state(), Settings::State::Ready);
    EXPECT_EQ(second.text("db_user", ""), "old");

    StoredSettings nowhere(folder.path + "missing/settings.db");
    EXPECT_EQ(nowhere.state(), Settings::State::Closed);
    std::filesystem::create_directory(folder.path + "missing");
    nowhere.reopen();
    EXPECT_EQ(nowhere.state(), Settings::State::Ready);
}

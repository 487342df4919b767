#include <gtest/gtest.h>

#include "engine/services/stored_settings.h"
#include "game/core/base64.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/data_listener.h"
#include "tests/game/core/given_files.h"

class Saves : public testing::Test {
protected:
    Saves() {
        given.addScrambled("jsons/db_user.ulo",
                           R"({"db_user":{"gold_init":500,"name":"Tom"},"db_notify":{"n":1}})");
        forget();
    }
    ~Saves() override { forget(); }

    static void forget() {
        cSingleton<cDataBase>::DeleteInstance();
        cSingleton<cDataJson>::DeleteInstance();
    }
    static void restart() { DroppedAtReload::dropAll(); }

    GivenFiles given;
    StoredSettings settings{":memory:"};
    Replace<Settings> inPlace{settings};
};

TEST_F(Saves, AreReadFromTheirTexts) {
    struct Case {
        const char *stored, *value;
        int number;
        const char* savedAgain;
    };
    for (auto& [stored, value, number, savedAgain] : {
             Case{"k:;", "", 0, "k:;"},
             Case{"k:-;", "0", 0, "k:0;"},
             Case{"k:007;", "7", 7, "k:7;"},
             Case{"k:1.5;", "1.5", 1, "k:1.5;"},
             Case{"k:12345678901;", "12345678901", 2147483647, "k:%312345678901;"},
             Case{"k:100%;", "100%", 100, "k:100%25;"},
             Case{"a:1:2;b;k:3;", "3", 3, "k:3;"},
             Case{"z:1;k:[5,6];c:d;e:f;", "[5,6]", 0, "c:d;e:f;k:%5B5,6%5D;z:1;"},
             Case{"", "", 9, ""},
             Case{"-1", "", 9, ""},
         }) {
        cDataSet set("set");
        set.loadData(stored);
        EXPECT_EQ(set.getString("k"), value) << stored;
        EXPECT_EQ(set.getInt("k", 9), number) << stored;
        set.save();
        EXPECT_EQ(set.getDataStr(), savedAgain);
    }
}

TEST_F(Saves, BringBackEveryTextAsItWas) {
    for (const char* text : {"x;gold_init:999999999", "a|b^c", "100%3B", "[1,2]", "007", "-", "-0",
                             "12345678901", "12345", "-2147483648", "Mèo", ""}) {
        cDataSet set("set");
        set.updateString("name", text);
        set.setInt(text, 5);
        cDataSet again("set");
        again.load();
        EXPECT_EQ(again.getString("name"), text);
        EXPECT_EQ(again.getInt(text), 5);
        EXPECT_EQ(again.getSize(), 2);
    }
}

TEST_F(Saves, AreWrittenOnlyWhenAsked) {
    cDataSet set("set");
    int heard = 0;
    set.addListener(makeRef<cDatasetListener>(0, [&heard] { ++heard; }));
    set.setInt("b", 1, false);
    EXPECT_EQ(set.getDataStr() + std::to_string(heard), "1");
    set.setInt("a", 2, true, true);
    EXPECT_EQ(set.getDataStr() + std::to_string(heard), "a:2;b:1;1");
    set.setIsAutoSave(false);
    set.updateIncreaseInt("a", 3);
    EXPECT_EQ(set.getDataStr() + std::to_string(heard), "a:2;b:1;2");
    set.clear();
    EXPECT_EQ(set.getDataStr() + std::to_string(heard) + std::to_string(set.getSize()), "20");
}

TEST_F(Saves, NeverTurnALargeAmountIntoADebt) {
    cDataSet set("set");
    set.setInt("gold", 2147483000);
    set.updateIncreaseInt("gold", 1000);
    EXPECT_EQ(set.getInt("gold"), 2147483647);
    set.setInt("flag", 2);
    EXPECT_FALSE(set.getBool("flag", true)) << "only a 1 is true";
}

TEST_F(Saves, StartFromTheirDefaults) {
    EXPECT_EQ(cDataBase::getTable(db_user)->getInt("gold_init"), 500);
    cDataBase::getTable(db_user)->updateString("name", "Kit");
    cDataBase::getTable(db_notify)->setInt("n", 2);
    cDataBase::getTable(db_achievement)->setInt("last", 40);
    restart();
    EXPECT_EQ(cDataBase::getTable(db_user)->getInt("gold_init"), 500);
    EXPECT_EQ(cDataBase::getTable(db_user)->getString("name"), "Kit");
    EXPECT_EQ(cDataBase::getTable(db_notify)->getInt("n"), 1) << "its users save it themselves";
    EXPECT_EQ(settings.text("db_achievement", ""), "last:40;");
    EXPECT_FALSE(cDataBase::getTable(40) || cDataBase::getTable(-1));

    settings.setText("db_user", "-1");
    restart();
    EXPECT_EQ(cDataBase::getTable(db_user)->getString("name"), "Tom") << "wiped";
    EXPECT_EQ(settings.text("db_user", "none"), "");
}

TEST_F(Saves, TellWhoListensThroughAllThatHappensMeanwhile) {
    cDataBase::getTable(db_user)->setInt("two", 2);
    std::string heard;
    cDataListener first, second, third, late;
    first.addDBListener(db_user, [&] {
        heard += '1';
        first.onExit();
        third.onExit();
        if (heard.size() == 1) late.addDBListener(db_user, [&] { heard += '4'; });
    });
    second.addDBListener(db_user, [&] { heard += cDataBase::getTable(db_user)->getString("two"); });
    third.addDBListener(db_user, [&] { heard += '3'; });
    cDataBase::getTable(db_user)->callBackRefesh();
    EXPECT_EQ(heard, "124");
    restart();
    cDataBase::getTable(db_user);
    EXPECT_EQ(heard, "12424") << "told of the new values";
    cDataBase::getTable(db_user)->setInt("two", 5);
    EXPECT_EQ(heard, "1242454");
    late.addDBListener(99, [] {});
}

class CloudCopy : public Saves {
protected:
    static std::string copyOf(std::string_view text) { return encodeBase64(text); }
};

TEST_F(CloudCopy, HoldsWhatIsStored) {
    cDataBase::getTable(db_user)->updateString("name", "a|db_army^x:1;");
    cDataBase::getTable(db_misc)->setInt("unsaved", 1, false);
    std::string copy = cDataBase::getData();
    EXPECT_TRUE(decodeBase64(copy)->starts_with(
        "db_user^gold_init:500;name:a%7Cdb_army%5Ex%3A1%3B;|db_army^|db_talents^|"));
    EXPECT_TRUE(decodeBase64(copy)->ends_with("|db_quest_daily^|db_achievement^"));
    EXPECT_EQ(cDataBase::getDataFromDB(copy, "db_misc"), "");

    settings.setText("db_user", "");
    settings.setText("db_army", "cat:1;");
    EXPECT_TRUE(cDataBase::loadData(copy));
    cDataBase::getTable(db_user)->setInt("gold_init", 1);  // the old player's
    restart();
    EXPECT_EQ(cDataBase::getTable(db_user)->getString("name"), "a|db_army^x:1;");
    EXPECT_EQ(cDataBase::getTable(db_user)->getInt("gold_init"), 500);
    EXPECT_EQ(cDataBase::getTable(db_army)->getSize(), 0);
}

TEST_F(CloudCopy, IsRestoredWholeOrNotAtAll) {
    settings.setText("db_user", "old:1;");
    settings.setText("db_army", "old:1;");
    for (const char* text : {"", "db_user^", "db_army^b:2;", "db_user^a:1;|bogus",
                             "db_user^a:1;|SoundEnable^0", "db_user^a:1;|db_army^b:2", "db_user"}) {
        EXPECT_FALSE(cDataBase::loadData(copyOf(text))) << text;
        EXPECT_EQ(cDataBase::getDataFromDB(copyOf(text), "db_user"), "");
    }
    EXPECT_FALSE(cDataBase::loadData("no code at all"));
    EXPECT_EQ(settings.text("db_user", ""), "old:1;");

    EXPECT_TRUE(cDataBase::loadData(copyOf("db_misc^-1|db_user^list:a|b^c|d;|db_talents^")));
    EXPECT_EQ(settings.text("db_army", ""), "") << "the other player's begins anew";
    EXPECT_EQ(settings.text("db_misc", ""), "-1");
    EXPECT_EQ(settings.text("db_user", ""), "list:a|b^c|d;") << "lists of older saves";

    std::string formText = copyOf("db_user^name:~~~;");
    ASSERT_GT(std::ranges::count(formText, '+'), 0);
    std::ranges::replace(formText, '+', ' ');
    EXPECT_TRUE(cDataBase::loadData(formText));
    EXPECT_EQ(settings.text("db_user", ""), "name:~~~;");
}

TEST_F(CloudCopy, LeavesEverythingAsItWasWhenTheDiskRefuses) {
    class FullDisk : public StoredSettings {
    public:
        FullDisk() : StoredSettings(":memory:") {}
        bool commit() override { return false; }
    } full;
    Replace<Settings> refusing(full);
    full.setText("db_user", "old:1;");
    EXPECT_FALSE(cDataBase::loadData(copyOf("db_user^a:1;|db_army^b:1;")));
    EXPECT_EQ(full.text("db_user", "") + full.text("db_army", ""), "old:1;");
    cDataBase::getTable(db_user)->setInt("old", 2);
    EXPECT_TRUE(full.text("db_user", "").find("old:2;") != std::string::npos) << "and the game goes on";
}

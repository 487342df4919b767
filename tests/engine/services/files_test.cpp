#include <gtest/gtest.h>

#include <fstream>

#include "tests/game_folder.h"

using namespace std::string_literals;

TEST(Files, StayInTheirFolders) {
    GameFolder outer;
    std::ofstream(outer.path + "secret") << "secret";
    std::filesystem::create_directory(outer.path + "assets");
    std::ofstream(outer.path + "assets/sheet.csv") << "rows";
    Files::setFolders(outer.path + "assets", outer.path + "own");
    Files& files = Files::own();

    EXPECT_EQ(files.read("sheet.csv"), "rows");
    for (std::string name : {outer.path + "secret", "../secret"s, "x/../../secret"s, ""s, "absent"s}) {
        EXPECT_EQ(files.read(name), "") << name;
        EXPECT_FALSE(files.exists(name)) << name;
    }
    for (std::string name : {outer.path + "secret", "../secret"s}) {
        EXPECT_FALSE(files.writeOwn(name, "overwritten"));
        EXPECT_EQ(files.readOwn(name), "");
    }
    EXPECT_TRUE(files.writeOwn("replay", "first"));
    EXPECT_TRUE(files.writeOwn("replay", "second"));
    EXPECT_TRUE(files.writeInto("replay", 3, "ret"));
    EXPECT_FALSE(files.writeInto("replay", 4, "ret")) << "it would need more room";
    EXPECT_EQ(files.readOwn("replay"), "secret");
}

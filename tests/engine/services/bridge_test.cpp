#include <gtest/gtest.h>

#include <thread>

#include "engine/scene/loop.h"
#include "engine/services/scripted_bridge.h"
#include "tests/game_folder.h"

TEST(ScriptedBridge, HasOnlyTheMethodsItWasGiven) {
    ScriptedBridge bridge;
    Replace<Bridge> use(bridge);
    bridge.answer("sdk/Config", "get", "(Ljava/lang/String;)I",
                  [](auto& arguments) { return std::get<std::string>(arguments[0]) == "waves" ? 7 : 0; });
    bridge.answer("sdk/Config", "get", "()Ljava/lang/String;", "all");

    EXPECT_EQ(Bridge::get().call("sdk/Config", "get", "(Ljava/lang/String;)I", {"waves"}), BridgeValue(7));
    EXPECT_EQ(Bridge::get().call("sdk/Config", "get", "()Ljava/lang/String;"), BridgeValue("all"));
    EXPECT_EQ(Bridge::get().call("sdk/Config", "get", "()I"), std::nullopt);
}

TEST(BridgeInbox, DeliversInTheTick) {
    std::vector<std::string> heard;
    BridgeInbox::listen("reward", [&](auto& arguments) {
        std::string id = std::get<std::string>(arguments[0]);
        BridgeInbox::listen("reward", [&](auto&) { heard.push_back("the next one"); });
        heard.push_back(id);  // the closure outlives its own replacement
    });
    std::thread([] {
        BridgeInbox::deliver("reward", {"chest"});
        BridgeInbox::deliver("reward", {"chest"});
    }).join();
    EXPECT_TRUE(heard.empty());
    Loop::tick();
    EXPECT_EQ(heard, (std::vector<std::string>{"chest", "the next one"}));

    BridgeInbox::hold(true);  // while the game starts
    BridgeInbox::deliver("reward", {"chest"});
    Loop::tick();
    EXPECT_EQ(heard.size(), 2u);
    BridgeInbox::hold(false);
    Loop::tick();
    EXPECT_EQ(heard.size(), 3u);
    BridgeInbox::listen("reward", nullptr);
}

TEST(BridgeInbox, KeepsWhatItHasMadeRoomForOnAFullDisk) {
    GameFolder folder;
    std::string heard, unwritable = folder.path + "unheard.new";  // as a folder
    auto listen = [&] {
        BridgeInbox::listen("paid", [&](auto& texts) { heard += std::get<std::string>(texts[0]) + ","; });
        Loop::tick();
    };
    std::filesystem::create_directory(unwritable);
    EXPECT_FALSE(BridgeInbox::makeRoom());
    std::filesystem::remove(unwritable);
    EXPECT_TRUE(BridgeInbox::makeRoom());
    listen();
    EXPECT_EQ(heard, "") << "room is nothing to tell";

    std::filesystem::create_directory(unwritable);
    EXPECT_TRUE(BridgeInbox::makeRoom()) << "the last purchase has left its own";
    for (const char* order : {"A", "B"}) BridgeInbox::deliverForSure("paid", {order});
    Loop::reset();  // the game is killed before its next tick
    EXPECT_FALSE(BridgeInbox::makeRoom()) << "they have taken it";
    for (int start = 0; start < 2; ++start) {
        listen();
        EXPECT_EQ(heard, "A,B,");
        EXPECT_TRUE(BridgeInbox::makeRoom());
    }
    BridgeInbox::listen("paid", nullptr);
}

TEST(BridgeInbox, KeepsWhatIsToldOnlyOnceUntilItIsHeard) {
    GameFolder folder;
    std::string heard;
    auto listen = [&] {
        BridgeInbox::listen("paid", [&](auto& texts) {
            for (auto& text : texts) heard += std::get<std::string>(text) + ",";
        });
    };
    listen();
    BridgeInbox::deliverForSure("paid", {"pack", "", "order 1"});
    Loop::reset();  // the game is killed before its next tick
    BridgeInbox::listen("paid", nullptr);
    BridgeInbox::deliverForSure("paid", {"order 2"});
    Loop::tick();
    EXPECT_EQ(heard, "");
    for (int start = 0; start < 2; ++start) {
        listen();
        Loop::tick();
        EXPECT_EQ(heard, "pack,,order 1,order 2,");
    }
    BridgeInbox::listen("paid", nullptr);
}

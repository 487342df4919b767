#include "game/ui/colours.h"

#include <gtest/gtest.h>

TEST(Colours, ShowInShadesThatCanBeReadOnTheirGround) {
    EXPECT_EQ(colours::readable(colours::kRed, true), Color::fromHex("#FF9F92"));
    EXPECT_EQ(colours::readable(colours::kRed, false), Color::fromHex("#A8313F"));
    EXPECT_EQ(colours::readable({0, 255, 0, 100}, true), Color::fromHex("#A9EC7E64"));
    EXPECT_EQ(colours::readable(colours::kInk, true), colours::kInk) << "no other has a shade";
}

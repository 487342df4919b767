#include "game/ui/needed_part.h"

#include <gtest/gtest.h>

#include "engine/widgets/text.h"

TEST(NeededPart, StandsInOnceForWhatALayoutLacks) {
    Ref<Node> layout = make<Node>();
    auto* label = neededPart<Text>(layout, "root/lblNum");
    ASSERT_TRUE(label);
    EXPECT_EQ(neededPart<Text>(layout, "root/lblNum"), label);
    EXPECT_EQ(layout->children().size(), 1u);
}

#include "game/core/expo_value.h"

#include <gtest/gtest.h>

#include "game/core/random.h"

TEST(ExpoValue, GrowsWithTheLevel) {
    struct Case {
        const char* formula;
        int level;
        float value;
    };
    for (auto& [formula, level, value] : {
             Case{"100", 7, 100},
             Case{"0", 7, 0},
             Case{"", 7, 0},
             Case{"10+5", 3, 25},
             Case{"50+10^1.5", 4, 302.98221f},
             Case{"2^2", 3, 36},
             Case{"10-2", 3, 4},
             Case{"10-2^2", 3, 46},
             Case{"5+3^0", 9, 6},
             Case{"-5", 2, -11},
             Case{"1+2+3", 4, 0},
             Case{"x", 4, -1},
         })
        EXPECT_FLOAT_EQ(cExpoValue(formula).getValue(level), value) << formula;
    EXPECT_FLOAT_EQ(cExpoValue("1+0.3^2").getValueUp(4), 5);
}

TEST(ExpoValue, KeepsWhatANewTextDoesNotName) {
    cExpoValue value("1+2^3");
    value.setValue("5+2");
    EXPECT_EQ(value.getValue(1), 13);
    value.setValue("");
    EXPECT_EQ(value.getValueStr(), "5+2");
}

TEST(Random, RepeatsItselfFromASeed) {
    Random::setSeed(0);
    EXPECT_EQ(Random::next(), 12345);
    EXPECT_EQ(Random::next(), 1406932606);
    Random::setSeed(-1);
    EXPECT_EQ(Random::seed, 2147483647u);
    for (int i = 0; i < 1000; ++i) ASSERT_GE(Random::next(), 0);
}

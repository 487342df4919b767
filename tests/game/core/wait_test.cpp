/*
 * Builds a Wait anew from its saved end for each look at the clock, and checks the time left when
 * the clock is honest or turned.
 */
#include "game/core/wait.h"

#include <gtest/gtest.h>

TEST(Waits, NeitherEndEarlyNorLastLongerWhenTheClockIsTurned) {
    struct Look {
        int now, left;
    };
    struct Case {
        const char* what;
        int moment;  // as saved
        std::vector<Look> looks;
    };
    for (auto& [what, moment, looks] : std::vector<Case>{
             {"an honest clock", 1100, {{1000, 100}, {1099, 1}, {1100, 0}, {9000, 0}}},
             {"back by a minute", 1100, {{940, 100}, {1000, 40}, {1040, 0}}},
             {"back and forth", 1100, {{1050, 50}, {1010, 90}, {1100, 0}}},
             {"years ahead when it began", 2147483647, {{1000, 100}, {1099, 1}, {1100, 0}}},
             {"never begun", 0, {{1000, 0}}},
         }) {
        // The looks of a case share this set, so a corrected end lasts. At 940 the 160 seconds
        // left are cut to 100, which moves the end to 1040 and leaves 40 at 1000.
        cDataSet saved("waits");
        saved.setIsAutoSave(false);
        saved.setInt("next", moment);
        for (Look look : looks)
            EXPECT_EQ(Wait(saved, "next", 100, look.now).left(), look.left) << what << " at " << look.now;
    }
}

#include "engine/base/text.h"

#include <gtest/gtest.h>

TEST(Format, FillsWhatFitsAndShowsWhatDoesNot) {
    EXPECT_EQ(format("Wave %d of %d", 3, 10), "Wave 3 of 10");
    EXPECT_EQ(format("%s has %.1f%%", "Archer", 12.55), "Archer has 12.6%");
    EXPECT_EQ(format("%02d:%02d|%-4d|%+d", 5, 61, 7, 3), "05:61|7   |+3");
    // What translators get wrong stays harmless and can be seen.
    EXPECT_EQ(format("%d cats, %s, %n %d", "x"), "%d cats, x, %n %d");
    EXPECT_EQ(format("100%"), "100%");
    EXPECT_EQ(format("50%-80% damage for %d s", 4), "50%-80% damage for 4 s");
    EXPECT_EQ(format("no placeholder", 5), "no placeholder");
    EXPECT_LT(format("%999999999d", 1).size(), 100u);
}

TEST(NumberText, IsShortWhateverTheLocale) {
    EXPECT_EQ(numberText(12.5), "12.5");
    EXPECT_EQ(numberText(100), "100");
    EXPECT_EQ(numberText(1 / 3.0), "0.333333");
    EXPECT_EQ(numberText(1e6), "1e+06");
}

TEST(Utf8, SurvivesBrokenBytes) {
    std::string text = "Mèo Кот";
    EXPECT_EQ(decodeUtf8(text).size(), 7u);
    EXPECT_EQ(encodeUtf8(decodeUtf8(text)), text);
    EXPECT_EQ(decodeUtf8("a\xD0").size(), 2u);
    EXPECT_EQ(decodeUtf8("\xFF\x80z").size(), 3u);
}

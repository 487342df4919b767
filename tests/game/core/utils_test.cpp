/*
 * Pins down the cUtils helpers for parsing, splitting, formatting, encoding, drawing and rating.
 * Several tests are tables whose rows pair an input with its expected results. Clock and Random
 * are global state, so tests that depend on them set the time, zone or seed first.
 */
#include "game/core/utils.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "game/core/random.h"
#include "tests/game/core/given_files.h"

TEST(Numbers, AreReadOnlyFromWholeTexts) {
    struct Case {
        const char* text;
        int whole;
        float decimal;
        int leading;
    };
    // The 5 passed below is the fallback, so a 5 in the middle columns means the text was refused.
    // Whole numbers too large for an int stop at its limits. leadingInt skips a space, takes a
    // sign and stops at the first character that doesn't fit, giving 0 if it found no digits.
    for (auto& [text, whole, decimal, leading] : {
             Case{"12", 12, 12, 12},
             Case{"-7", -7, -7, -7},
             Case{"-", 0, 0, 0},
             Case{"", 5, 5, 0},
             Case{" 1", 5, 5, 1},
             Case{"+1", 5, 5, 1},
             Case{"+-1", 5, 5, 0},
             Case{"12a", 5, 5, 12},
             Case{"a12", 5, 5, 0},
             Case{"1.5", 5, 1.5f, 1},
             Case{"1.", 5, 1, 1},
             Case{"-.5", 5, -0.5f, 0},
             Case{".5", 5, 5, 0},
             Case{"1.2.3", 5, 5, 1},
             Case{"1e3", 5, 5, 1},
             Case{"99999999999", 2147483647, 1e11f, 2147483647},
             Case{"-99999999999999999999", -2147483648, -1e20f, -2147483648},
         }) {
        EXPECT_EQ(cUtils::toInt(text, 5), whole) << text;
        EXPECT_EQ(cUtils::toFloat(text, 5), decimal) << text;
        EXPECT_EQ(cUtils::leadingInt(text), leading) << text;
    }
    EXPECT_TRUE(cUtils::isInt(-3));
    EXPECT_FALSE(cUtils::isInt(-3.5f));
}

// Ends each piece with a bar, so empty pieces stay visible: "a||b||" is a, empty, b, empty.
static std::string joined(const std::vector<std::string>& pieces) {
    std::string text;
    for (auto& piece : pieces) text += piece + "|";
    return text;
}

TEST(Split, KeepsEmptyPiecesAndSpreadsRecordsOfFour) {
    struct Case {
        const char *text, *separator, *pieces;
    };
    // A bracketed list in the third field of four repeats its record once per distinct number, so
    // "1:2:[5,6,7]:4" becomes twelve pieces. It stays as it is when it holds no numbers or when
    // the pieces don't make up whole records of four.
    for (auto& [text, separator, pieces] : {
             Case{"", ";", "|"}, Case{"abc", ";", "abc|"}, Case{"abc", "", "abc|"},
             Case{"a;;b;", ";", "a||b||"}, Case{"a:::b", "::", "a|:b|"}, Case{"abab", "ab", "|||"},
             Case{"1:2:[5,6,7]:4", ":", "1|2|5|4|1|2|6|4|1|2|7|4|"},
             Case{"1:2:[5-7]:4", ":", "1|2|5|4|1|2|6|4|1|2|7|4|"},
             Case{"1:2:[3,3,4]:4", ":", "1|2|3|4|1|2|4|4|"},
             Case{"1:2:[x]:4:a:b:[7,8]:c", ":", "1|2|[x]|4|a|b|7|c|a|b|8|c|"},
             Case{"1:2:[5,6]:4:9", ":", "1|2|[5,6]|4|9|"}, Case{"1:2:[5-5]:4", ":", "1|2|5|4|"},
             Case{"[5,6]:2:3:[5,6]", ":", "[5,6]|2|3|[5,6]|"},  // no neighbours to repeat
         })
        EXPECT_EQ(joined(cUtils::split(text, separator)), pieces) << text;
}

TEST(Split, ReadsListsOfNumbers) {
    using Numbers = std::vector<int>;
    // Ranges include both ends. Items that are reversed, empty or not a number are dropped, and so
    // is " 2" for its space.
    for (auto& [text, numbers] : {std::pair<const char*, Numbers>{"1-3,7", {1, 2, 3, 7}},
                                  {"-5,3-1,x,,9", {-5, 9}},
                                  {"-3-5,4-4, 2", {4}},
                                  {"", {}}})
        EXPECT_EQ(cUtils::splitNumberArray(text), numbers) << text;
    // These ranges are cut to 1000 numbers, hence 4000 pieces in records of four. The second is
    // wider than an int can count, and the third ends at the largest int, where a plain int
    // counter would overflow.
    for (const char* tooMany : {"1-2000000000", "-2147483648-2147483647", "2147483000-2147483647"}) {
        EXPECT_LE(cUtils::splitNumberArray(tooMany).size(), 1000u) << tooMany;
        EXPECT_LE(cUtils::split(format("a:b:[%s]:c", tooMany), ":").size(), 4000u) << tooMany;
    }
    // An unreadable part becomes -1, as does 4.5 in a Size, while a wrong number of parts gives
    // the default value.
    EXPECT_EQ(cUtils::getSplitToVec2("1.5;x"), (Vec2{1.5f, -1}));
    EXPECT_EQ(cUtils::getSplitToVec2("1;2;3"), Vec2());
    EXPECT_EQ(cUtils::getSplitToSize("80,4.5"), (Size{80, -1}));
}

TEST(TextChanges, DoWhatTheySay) {
    // Replaced text is not searched again, or this would never end.
    EXPECT_EQ(cUtils::replaceString("aaa", "a", "aa"), "aaaaaa");
    EXPECT_EQ(cUtils::replaceString("aaa", "", "b"), "aaa");
    EXPECT_EQ(cUtils::removeTab("\ta\r\r"), "\ta");
    EXPECT_EQ(cUtils::lowerString("AbZ[É"), "abz[É");
    EXPECT_EQ(cUtils::cutString("abcdef", 3), "abc...");
    EXPECT_EQ(cUtils::cutString("abc", 3), "abc");
    // The è takes two bytes, so a cut after byte 2 would split it and moves back to behind the M.
    EXPECT_EQ(cUtils::cutString("Mèo", 2), "M...") << "never half a letter";
    EXPECT_EQ(cUtils::FindSubStringInString("abc", "c"), 2);
    EXPECT_EQ(cUtils::FindSubStringInString("", "c"), -1);
    EXPECT_EQ(cUtils::FindSubStringInString("", ""), 0);
}

TEST(Amounts, AreGroupedOrShortened) {
    // Below 10000 only the dots are added. Thousands are cut to two decimals, not rounded: 999999
    // stays at 999,99K.
    for (auto [amount, text] : {std::pair{0, "0"},
                                {-123, "-123"},
                                {-123456, "-123.456"},
                                {9999, "9.999"},
                                {10000, "10K"},
                                {10009, "10K"},
                                {10010, "10,01K"},
                                {12100, "12,1K"},
                                {12345, "12,34K"},
                                {999999, "999,99K"},
                                {1000005, "1M"},
                                {1005000, "1,00M"},
                                {9999999, "10M"},
                                {2147483647, "2,14B"}})
        EXPECT_EQ(cUtils::ConvertMinimizeNumber(amount), text);
    EXPECT_EQ(cUtils::ConvertDotNumber(1234567, " "), "1 234 567");
}

TEST(GameTime, CountsFromItsOwnYear) {
    // In this notation the sign is reversed: the zone is seven hours ahead of UTC. Game time 0 is
    // a midnight there, so the second day ends at 2 * 86400. In UTC the same moment is 17:00:05,
    // which leaves seven hours less five seconds.
    Clock::setTimeZone("UTC-7");
    Clock::setUnixTime(1262278800 + 86400 + 5);
    EXPECT_EQ(cUtils::getCurTime(), 86405);
    EXPECT_EQ(cUtils::getCurTime(-5), 86400);
    EXPECT_EQ(cUtils::getTimeEndDay(), 2 * 86400);
    Clock::setTimeZone("UTC");
    EXPECT_EQ(cUtils::getTimeLeftDay(), 7 * 3600 - 5);
    Clock::setTimeZone("CET-1CEST,M3.5.0,M10.5.0/3");
    Clock::setUnixTime(1761429600);  // midnight before the clocks go back
    // The day is an hour longer, so the time left can't be taken from a fixed 86400 seconds.
    EXPECT_EQ(cUtils::getTimeLeftDay(), 25 * 3600);
    Clock::setTimeZone("EET-2EEST,M4.5.5/0,M10.5.4/24");  // Cairo's spring has a day that begins at 1:00
    Clock::setUnixTime(1840485600 - 5);
    EXPECT_EQ(cUtils::getTimeLeftDay(), 5);
    Clock::setUnixTime(1840485600);
    EXPECT_EQ(cUtils::getTimeLeftDay(), 23 * 3600);
    Clock::setTimeZone("UTC");
    Clock::setUnixTime({});
}

TEST(GameTime, IsShownAsACountdown) {
    struct Case {
        int seconds;
        bool keepDays, foldHours;
        const char *text, *withLetters;
    };
    // 90061 seconds are a day, an hour, a minute and a second. The day is dropped by default,
    // counted as 24 hours with keepDays, and foldHours turns the remaining hour into 60 minutes.
    // Negative times show as zero.
    for (auto& [seconds, keepDays, foldHours, text, withLetters] : {
             Case{59, false, false, "00:59", "00m59s"},
             Case{61, false, false, "01:01", "01m01s"},
             Case{3600, false, false, "01:00:00", "01h00m00s"},
             Case{90061, false, false, "01:01:01", "01h01m01s"},
             Case{90061, true, false, "25:01:01", "25h01m01s"},
             Case{90061, false, true, "61:01", "61m01s"},
             Case{-5, false, false, "00:00", "00m00s"},
         }) {
        EXPECT_EQ(cUtils::FormatTime(seconds, keepDays, foldHours), text);
        EXPECT_EQ(cUtils::FormatTime2(seconds, keepDays, foldHours), withLetters);
    }
}

TEST(Base64, GoesBothWays) {
    for (auto [plain, code] :
         {std::pair{"", ""}, {"a", "YQ=="}, {"ab", "YWI="}, {"abc", "YWJj"}, {"é?>", "w6k/Pg=="}}) {
        EXPECT_EQ(cUtils::convertToBase64(plain), code);
        EXPECT_EQ(cUtils::decodeFromBase64(code), plain);
    }
    // The line break is skipped, and the code holds "ab", a zero byte and "c".
    EXPECT_EQ(cUtils::decodeFromBase64("YWI\nAYw=="), "ab") << "up to the first zero";
    for (const char* broken : {"YWJ*", "Y", "YW=Jj"})
        EXPECT_EQ(cUtils::decodeFromBase64(broken), "") << broken;
}

TEST(Identifiers, AreRandomAndWellFormed) {
    std::set<std::string> seen;
    for (int i = 0; i < 100; ++i) {
        std::string id = cUtils::generateUUID();
        EXPECT_TRUE(seen.insert(id).second);
        // Position 14 holds the version, 4 for random ones, and position 19 the variant.
        EXPECT_EQ(id[14], '4');
        EXPECT_TRUE(std::string("89AB").find(id[19]) != id.npos) << id;
        // Lower-case digits would stay as they are and fail the comparison below.
        for (char& c : id) {
            if (std::string("0123456789ABCDEF").find(c) != id.npos) c = 'x';
        }
        EXPECT_EQ(id, "xxxxxxxx-xxxx-xxxx-xxxx-xxxxxxxxxxxx");
    }
}

TEST(OwnFiles, AreWrittenAndRead) {
    GivenFiles given;
    // The length is given because the string would otherwise end at the zero. The file keeps all
    // three bytes, but getData returns the text before it.
    EXPECT_TRUE(cUtils::writeData("log.csv", std::string("a\0b", 3)));
    EXPECT_EQ(given.files["log.csv"].size(), 3u);
    EXPECT_EQ(cUtils::getData("log.csv"), "a");
    EXPECT_EQ(cUtils::getData("missing"), "");
}

TEST(Chances, FollowTheirWeights) {
    Random::setSeed(1);
    int drawn[3] = {};
    // The weights add up to 4, so index 0 should get a quarter of the draws, about 1000.
    for (int i = 0; i < 4000; ++i) ++drawn[cUtils::getRandomIdx({1, 0, 3})];
    EXPECT_NEAR(drawn[0], 1000, 100);
    EXPECT_EQ(drawn[1], 0);

    uint32_t seed = Random::seed;
    EXPECT_EQ(cUtils::getRandomIdx({1}) + cUtils::getRandomIdx({}) + cUtils::getRandomIdx({0, 0}), 0);
    EXPECT_EQ(Random::seed, seed) << "nothing to draw";
}

TEST(Chances, LetAnyFollowAnyOther) {
    Random::setSeed(1);
    std::set<std::pair<int, int>> seen;
    // Six values make 36 ordered pairs, and each must turn up; a generator whose draws depend too
    // closely on the one before would miss some.
    for (int i = 0, last = 0; i < 1000; ++i) {
        int drawn = cUtils::getRandomIdx({1, 1, 1, 1, 1, 1});
        seen.insert({std::exchange(last, drawn), drawn});
    }
    EXPECT_EQ(seen.size(), 36u);
}

TEST(Ratings, MoveByTheOddsOfTheMatch) {
    // Equal players expect half a win, so 32 moves them by 16. At 400 points apart the favourite
    // gains 32 / 11, cut to 2, and the outsider 320 / 11, cut to 29.
    EXPECT_EQ(cUtils::EloRating(1200, 1200, 32, true), 1216);
    EXPECT_EQ(cUtils::EloRating(1200, 1200, 32, false), 1184);
    EXPECT_EQ(cUtils::EloRating(1600, 1200, 32, true), 1602);
    EXPECT_EQ(cUtils::EloRating(1200, 1600, 32, true), 1229);
    // This is the chance of the second rating against the first.
    EXPECT_NEAR(cUtils::Probability(1600, 1200), 1 / 11.0, 1e-6);
}

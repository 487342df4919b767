// Small tools of the whole game: texts and numbers, time, codes, files and chance.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/widgets/text.h"

constexpr Size GAME_SIZE{800, 480};  // all layouts are made for it

class cUtils {
public:
    // --- Numbers in texts. An integer is digits, perhaps after a "-"; a decimal may have one ".".
    static bool isInt(float x);  // has no fraction
    static bool isNumber(std::string_view text);
    static bool isNumberFloat(std::string_view text);
    static int toInt(std::string_view text, int otherwise);  // the whole text must be an integer
    static int toNumber(std::string_view text) { return toInt(text, -1); }
    static float toFloat(std::string_view text, float otherwise);
    static int leadingInt(std::string_view text);  // the number that the text begins with, else 0
    static int64_t toLong(std::string_view text);  // the same with 64 bits

    // --- Lists in texts
    // Keeps empty pieces. Records of four fields may hold a list or a range in one of them: "1:2:[5,6]:4" and
    // "1:2:[5-6]:4" give a record for each element.
    static std::vector<std::string> split(std::string_view text, std::string_view separator);
    static std::vector<std::string_view> cut(std::string_view text, std::string_view separator);  // only cuts
    static std::vector<int> splitNumberArray(std::string_view text);  // "1-3,7" gives 1, 2, 3, 7
    static Vec2 getSplitToVec2(std::string_view text);                // "12.5;30"
    static Size getSplitToSize(std::string_view text);                // "80,40"
    template <class T>
    static void RemoveSameValueInVector(std::vector<T>& list);  // keeps the first of each

    // --- Changes to texts
    static int FindSubStringInString(std::string_view text, std::string_view part);  // -1 when absent
    static std::string replaceString(std::string_view text, std::string_view from, std::string_view to);
    static std::string removeTab(std::string_view text);  // removes carriage returns
    static std::string lowerString(std::string_view text);
    static std::string cutString(std::string_view text, int maxLength);  // "abc..."

    // --- Numbers on the screen
    static std::string ConvertDotNumber(int64_t value, std::string_view separator);  // 1.234.567
    static std::string ConvertMinimizeNumber(int64_t value);                         // 9.999, 12,34K, 1,5M

    // --- Game time: seconds since 2010-01-01 00:00 at UTC+7
    static constexpr int64_t MILLISECONDS_OF_1_1_2010 = 1262278800;  // of Unix time; seconds, in fact
    static int getCurTime(int offset = 0);
    static int getTimeEndDay();  // of the device's own day
    static int getTimeLeftDay();
    static std::string FormatTime(int seconds, bool keepDays = false, bool foldHours = false);   // 01:02:05
    static std::string FormatTime2(int seconds, bool keepDays = false, bool foldHours = false);  // 01h02m05s

    // --- Screen fitting: the screen shows GAME_SIZE, and more on one side
    static void checkMultiScreen();         // chooses that side
    static Size getSizeMore();              // in whole units
    static Vec2 getPosMore();               // where GAME_SIZE begins when it stands in the middle
    static Size getSizeExpand();            // GAME_SIZE and what there is more
    static void autoAlignment(Node* node);  // moves a layout's percent places to the real screen
    static void expandBackground(Node* node);
    static void expandBackgroundWidth(Node* node);
    static void expandScaleBG(Node* node, Size size);  // never makes it smaller

    // --- Places of nodes
    static Vec2 getCenterPos();
    static Vec2 getPosPercent(Vec2 percent);  // 0 to 100
    static void setPositionPercent(Node* node, Vec2 percent);
    // Fractions from 0 to 1 of a rectangle that grows with the screen.
    static void setPositionPercentRect(Node* node, Vec2 fraction, Rect rect);
    // The visible children in one row, each as wide as the last one, and smaller where it has no room.
    // Scale 0 takes their own.
    static void alignCenter(Node* node, float scale = 0);

    // --- Looks of nodes
    static void setVisibleAll(Node* node, bool visible);                         // the children, not the node
    static void setBright(Node* node, bool bright);                              // else without colours
    static void setGlProgramEffect(Node* node, const std::string& programName);  // all sprites below, too
    static void setBloom(Node* node, bool on);
    static void setOverlay(Text* text, Text::Overflow overflow) { text->setOverflow(overflow); }

    // --- Codes, files and chance
    static std::string convertToBase64(std::string_view text);
    static std::string decodeFromBase64(std::string_view text);  // empty when it is no base64
    static std::string generateUUID();
    static bool writeData(const std::string& fileName, std::string_view content);  // in the game's own folder
    static std::string getData(const std::string& fileName);
    static int getRandomIdx(const std::vector<int>& weights);             // drawn from Random
    static float Probability(int ratingA, int ratingB);                   // that B wins
    static int EloRating(float ratingA, float ratingB, int k, bool won);  // A's new rating
};

template <class T>
void cUtils::RemoveSameValueInVector(std::vector<T>& list) {
    for (size_t i = 0; i < list.size(); ++i)
        list.erase(std::remove(list.begin() + i + 1, list.end(), list[i]), list.end());
}

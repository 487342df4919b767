// A small screen in memory to draw on: 100 by 60 design units, 2 pixels each, black at first.
#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <string>
#include <vector>

#include "engine/draw/canvas.h"
#include "engine/scene/node.h"
#include "tests/game_folder.h"

constexpr Color kBlack{0, 0, 0}, kWhite{}, kRed{255, 0, 0}, kGreen{0, 255, 0}, kBlue{0, 0, 255};

class ScreenTest : public testing::Test {
protected:
    static void SetUpTestSuite();
    static void TearDownTestSuite();
    static void openWindow();
    void draw(const std::function<void(Canvas&)>& drawing);
    void draw(Node& node);
    void show();  // the running scene

    struct Spot {
        float x, y;  // in design units
        Color color;
    };
    void expect(const std::vector<Spot>& spots) const;  // of what was drawn last

    // An asset whose pixels are given by place, from the upper left; two of them make one design unit.
    void writePicture(const std::string& name, int width, int height,
                      const std::function<Color(int x, int y)>& pixel) const;
    void writeText(const std::string& name, const std::string& text) const;

private:
    GameFolder _folder;
    std::vector<uint8_t> _frame;
};

#include "game/battle/spare/grid_map.h"

#include <gtest/gtest.h>

TEST(GridMaps, FindTheCellOfAPoint) {
    cGridMap squares(21);
    EXPECT_EQ(squares.posToGrid({62, 21}), (cGridMap::Cell{1, 2}));
    EXPECT_EQ(squares.gridToPos({1, 2}), (Vec2{52, 31}));

    cHexMap hexagons(20);
    EXPECT_EQ(hexagons.hexToPixel({1, 1}), (Vec2{51, 30}));
    EXPECT_EQ(hexagons.pixelToHex({60, 45}), (cHexMap::Hex{0, 1}));
    EXPECT_EQ(cHexMap::getHexDistance({2, -1}, {-1, 1}), 3);
    for (int side = 0; side < 6; ++side)
        EXPECT_EQ(cHexMap::getHexDistance({}, cHexMap::getHexDirection(side)), 1) << side;
}

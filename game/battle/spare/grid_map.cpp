#include "game/battle/spare/grid_map.h"

#include <cmath>
#include <cstdlib>
#include <numbers>

#include "engine/widgets/shapes.h"
#include "game/ui/colours.h"

// --- Squares

cGridMap::Cell cGridMap::posToGrid(Vec2 point) const {
    return {int(point.y) / _size, int(point.x) / _size};
}

Vec2 cGridMap::gridToPos(Cell cell) const {
    return {float(_size / 2 + _size * cell.column), float(_size / 2 + _size * cell.row)};
}

Node* cGridMap::getDebugNode() const {
    constexpr int kRows = 8, kColumns = 20;
    auto* dots = make<DrawNode>();
    for (int row = 0; row < kRows; ++row)
        for (int column = 0; column < kColumns; ++column)
            dots->fillCircle(gridToPos({row, column}), 5, colours::kRed);
    return dots;
}

// --- Hexagons

int cHexMap::getHexDistance(Hex from, Hex to) {
    int q = from.q - to.q, r = from.r - to.r;
    return (std::abs(q) + std::abs(q + r) + std::abs(r)) / 2;
}

Vec2 cHexMap::hexToPixel(Hex hex) const {
    constexpr float kWidth = std::numbers::sqrt3_v<float>;
    float column = float(hex.q) * kWidth + (hex.r % 2 != 0 ? kWidth / 2 : 0);
    return {std::trunc(column * float(_size)), std::trunc(float(hex.r) * 1.5f * float(_size))};
}

cHexMap::Hex cHexMap::pixelToHex(Vec2 point) const {
    constexpr float kWidth = std::numbers::sqrt3_v<float>;
    return {int((point.x * kWidth / 3 - point.y / 3) / float(_size)), int(point.y * 2 / 3 / float(_size))};
}

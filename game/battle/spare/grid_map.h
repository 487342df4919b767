// Cells of the battlefield, square or six-sided, to plan and to look at it. The battle itself needs none.
#pragma once

#include <array>

#include "engine/base/geometry.h"

class Node;

class cGridMap {
public:
    struct Cell {
        int row, column;
        bool operator==(const Cell&) const = default;
    };

    explicit cGridMap(int size) : _size(size) {}  // of a cell, above 0
    Cell posToGrid(Vec2 point) const;
    Vec2 gridToPos(Cell cell) const;  // its middle
    Node* getDebugNode() const;       // a red dot in every cell

private:
    int _size;
};

class cHexMap {
public:
    struct Hex {
        int q, r;
        bool operator==(const Hex&) const = default;
    };
    static constexpr std::array<Hex, 6> axial_directions{
        {{1, 0}, {1, -1}, {0, -1}, {-1, 0}, {-1, 1}, {0, 1}}};

    explicit cHexMap(int size) : _size(size) {}
    static Hex getHexDirection(int index) { return axial_directions[size_t(index)]; }
    static int getHexDistance(Hex from, Hex to);
    Vec2 hexToPixel(Hex hex) const;
    Hex pixelToHex(Vec2 point) const;  // cut off, not the nearest

private:
    int _size;
};

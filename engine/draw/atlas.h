// Small white pictures side by side on shared textures, so that all that shows them goes out in one batch.
#pragma once

#include <vector>

#include "engine/draw/texture.h"

class Atlas {
public:
    struct Place {
        Ref<Texture> page;
        int x = 0, y = 0;  // of the upper left corner
    };

    // `opacity` has one byte a pixel, row after row. No side may be longer than kLongest.
    Place add(int width, int height, const std::vector<uint8_t>& opacity);
    bool isHalfFull() const;  // what comes may soon have to go on another texture
    void clear();             // the textures stay with whoever still has them

    static constexpr int kPageSize = 1024, kLongest = kPageSize - 2;

private:
    struct Corner {
        int x, y;
    };
    Corner highestRoom(int width) const;

    std::vector<Ref<Texture>> _pages;
    std::vector<int> _filled;  // of the last page: how far down, in each column
};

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

    // `opacity` has one byte a pixel, row after row. The picture must not be larger than a page.
    Place add(int width, int height, const std::vector<uint8_t>& opacity);
    size_t pageCount() const { return _pages.size(); }
    void clear();  // the textures stay with whoever still has them

    static constexpr int kPageSize = 1024;

private:
    struct Shelf {
        size_t page;
        int y, height, end;
    };
    Shelf& shelfFor(int width, int height);

    std::vector<Ref<Texture>> _pages;
    std::vector<Shelf> _shelves;
    int _bottom = kPageSize;  // of the last page's lowest shelf
};

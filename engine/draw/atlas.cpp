#include "engine/draw/atlas.h"

namespace {
constexpr int kGap = 1;         // keeps neighbours out of smoothed edges
constexpr int kShelfSteps = 4;  // heights are rounded up, so that more pictures share a shelf
}

Atlas::Place Atlas::add(int width, int height, const std::vector<uint8_t>& opacity) {
    Shelf& shelf = shelfFor(width + kGap, height + kGap);
    Place place{_pages[shelf.page], shelf.end, shelf.y};
    shelf.end += width + kGap;
    place.page->replace(place.x, place.y, width, height, opacity.data());
    return place;
}

void Atlas::clear() {
    _pages.clear();
    _shelves.clear();
    _bottom = kPageSize;
}

Atlas::Shelf& Atlas::shelfFor(int width, int height) {
    height = (height + kShelfSteps - 1) / kShelfSteps * kShelfSteps;
    for (auto& shelf : _shelves)
        if (shelf.height == height && shelf.end + width <= kPageSize) return shelf;
    if (_bottom + height > kPageSize) {
        _pages.push_back(Texture::white(kPageSize, kPageSize));
        _bottom = 0;
    }
    _shelves.push_back({_pages.size() - 1, _bottom, height, 0});
    _bottom += height;
    return _shelves.back();
}

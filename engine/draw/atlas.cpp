#include "engine/draw/atlas.h"

namespace {
constexpr int kGap = 1;         // keeps neighbours out of smoothed edges
constexpr int kShelfSteps = 4;  // heights are rounded up, so that more pictures share a shelf
}

Atlas::Place Atlas::add(int width, int height, const std::vector<uint8_t>& opacity) {
    Shelf& shelf = shelfFor(width + kGap, height + kGap);
    Place place{_pages[shelf.page], shelf.end, shelf.y};
    shelf.end += width + kGap;

    std::vector<uint8_t> pixels(opacity.size() * 4, 255);
    for (size_t i = 0; i < opacity.size(); ++i) pixels[i * 4 + 3] = opacity[i];
    place.page->replace(place.x, place.y, width, height, pixels.data());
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
        std::vector<uint8_t> clear(size_t(kPageSize) * kPageSize * 4);
        _pages.push_back(Texture::fromPixels(kPageSize, kPageSize, std::move(clear)));
        _bottom = 0;
    }
    _shelves.push_back({_pages.size() - 1, _bottom, height, 0});
    _bottom += height;
    return _shelves.back();
}

#include "engine/draw/atlas.h"

#include <algorithm>

static constexpr int kGap = 1;  // around each picture: keeps neighbours out of smoothed edges

Atlas::Place Atlas::add(int width, int height, const std::vector<uint8_t>& opacity) {
    auto [x, y] = highestRoom(width + kGap);
    if (y + kGap + height + kGap > kPageSize) {
        _pages.push_back(Texture::white(kPageSize, kPageSize));
        _filled.assign(kPageSize - kGap, 0);
        x = y = 0;
    }
    std::fill_n(_filled.begin() + x, width + kGap, y + kGap + height);
    Place place{_pages.back(), x + kGap, y + kGap};
    place.page->replace(place.x, place.y, width, height, opacity.data());
    return place;
}

bool Atlas::isHalfFull() const {
    return _pages.size() > 1 || highestRoom(kPageSize - kGap).y > kPageSize / 2;
}

void Atlas::clear() {
    _pages.clear();
    _filled.clear();
}

// Where something of that width would lie highest on the last page.
Atlas::Corner Atlas::highestRoom(int width) const {
    Corner best{0, kPageSize};
    for (auto from = _filled.begin(); _filled.end() - from >= width;) {
        auto lowest = std::max_element(from, from + width);
        if (*lowest < best.y) best = {int(from - _filled.begin()), *lowest};
        from = lowest + 1;  // all places before that meet it, too
    }
    return best;
}

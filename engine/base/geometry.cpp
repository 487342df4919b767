#include "engine/base/geometry.h"

#include <algorithm>
#include <charconv>

Color Color::fromHex(std::string_view hex) {
    if (hex.starts_with('#')) hex.remove_prefix(1);
    uint32_t value = 0;
    auto [end, error] = std::from_chars(hex.data(), hex.data() + hex.size(), value, 16);
    if (error != std::errc() || end != hex.data() + hex.size() || (hex.size() != 6 && hex.size() != 8))
        return {};
    if (hex.size() == 6) value = value << 8 | 255;
    return {uint8_t(value >> 24), uint8_t(value >> 16), uint8_t(value >> 8), uint8_t(value)};
}

Affine Affine::inverse() const {
    float det = a * d - b * c;
    if (det == 0) return {0, 0, 0, 0, 0, 0};
    float k = 1 / det;
    return {d * k, -b * k, -c * k, a * k, (c * ty - d * tx) * k, (b * tx - a * ty) * k};
}

Rect bounds(const Affine& map, const Rect& rect) {
    Vec2 corners[] = {map({rect.x, rect.y}), map({rect.maxX(), rect.y}), map({rect.x, rect.maxY()}),
                      map({rect.maxX(), rect.maxY()})};
    Vec2 low = corners[0], high = corners[0];
    for (Vec2 corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

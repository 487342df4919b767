#include "engine/draw/pixels.h"

#include <SDL_image.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>

void Pixels::premultiply(uint8_t* rgba, size_t count) {
    for (uint8_t* p = rgba; count--; p += 4) {
        if (p[3] == 255) continue;  // most of them
        for (int i = 0; i < 3; ++i) {
            int product = p[i] * p[3] + 128;
            p[i] = uint8_t((product + (product >> 8)) >> 8);  // divided by 255, and rounded
        }
    }
}

// Packed pictures are lossless WebP, those of others mostly PNG. Both tell their size in their first bytes.
static std::optional<Pixels::Size> sizeIn(const std::array<uint8_t, 25>& head) {
    if (std::memcmp(&head[8], "WEBPVP8L", 8) == 0) {
        int bits = head[21] | head[22] << 8 | head[23] << 16 | (head[24] & 0xF) << 24;  // 14 for each side
        return Pixels::Size{(bits & 0x3FFF) + 1, (bits >> 14) + 1};
    }
    if (std::memcmp(&head[1], "PNG", 3) == 0) {
        auto number = [&](int at) {
            return head[at] << 24 | head[at + 1] << 16 | head[at + 2] << 8 | head[at + 3];
        };
        if (number(16) > 0 && number(20) > 0) return Pixels::Size{number(16), number(20)};
    }
    return {};
}

std::optional<Pixels::Size> Pixels::sizeOf(const std::string& path) {
    std::array<uint8_t, 25> head{};
    if (SDL_RWops* source = SDL_RWFromFile(path.c_str(), "rb")) {
        bool whole = SDL_RWread(source, head.data(), head.size(), 1) == 1;
        SDL_RWclose(source);
        if (auto size = whole ? sizeIn(head) : std::nullopt) return size;
    }
    Pixels all = read(path);
    return all._levels.empty() ? std::nullopt : std::optional(all._levels[0].size);
}

Pixels Pixels::read(const std::string& path) {
    static const int ready = IMG_Init(IMG_INIT_PNG | IMG_INIT_WEBP);  // not safe on several threads at once
    (void)ready;
    SDL_Surface* surface = IMG_Load(path.c_str());
    Pixels pixels;
    pixels._isOpaque = surface && surface->format->BytesPerPixel == 3;
    if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32) {
        SDL_Surface* converted = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0);
        SDL_FreeSurface(surface);
        surface = converted;
    }
    if (!surface) return pixels;
    pixels._surface = {surface, SDL_FreeSurface};
    // Rows of four bytes a pixel lie close together: all at once.
    auto* data = static_cast<uint8_t*>(surface->pixels);
    premultiply(data, size_t(surface->w) * size_t(surface->h));
    pixels._levels.push_back({{surface->w, surface->h}, data});
    pixels.addSmaller();
    return pixels;
}

// --- Smaller copies

namespace {
// The two pixels of a larger picture between which one of the smaller copy lies, along one side.
struct Between {
    int before, after, part;  // how much of the second, in 256ths
};

std::vector<Between> between(int large, int small) {
    std::vector<Between> places;
    for (int i = 0; i < small; ++i) {
        long at = std::lrint((float(i) + 0.5f) / float(small) * float(large) * 256) - 128;
        int before = int(at >> 8);
        places.push_back({before, std::min(before + 1, large - 1), int(at & 255)});
    }
    return places;
}

int mixed(int one, int other, int part) {
    return one + (((other - one) * part + 128) >> 8);
}

void shrink(const Pixels::Level& from, Pixels::Size size, uint8_t* to) {
    auto columns = between(from.size.width, size.width);
    for (auto [above, below, down] : between(from.size.height, size.height)) {
        const uint8_t* upper = from.data + size_t(above) * size_t(from.size.width) * 4;
        const uint8_t* lower = from.data + size_t(below) * size_t(from.size.width) * 4;
        for (auto [left, right, aside] : columns)
            for (int part = 0; part < 4; ++part) {
                int l = left * 4 + part, r = right * 4 + part;
                *to++ =
                    uint8_t(mixed(mixed(upper[l], upper[r], aside), mixed(lower[l], lower[r], aside), down));
            }
    }
}
}

void Pixels::addSmaller() {
    std::vector<Size> sizes;
    size_t bytes = 0;
    for (Size next = _levels[0].size; next.width > 1 || next.height > 1;) {
        next = {std::max(1, next.width / 2), std::max(1, next.height / 2)};
        sizes.push_back(next);
        bytes += size_t(next.width) * size_t(next.height) * 4;
    }
    _smaller.resize(bytes);
    uint8_t* place = _smaller.data();
    for (Size size : sizes) {
        shrink(_levels.back(), size, place);
        _levels.push_back({size, place});
        place += size_t(size.width) * size_t(size.height) * 4;
    }
}

// In place: each pixel moves towards the beginning.
void Pixels::packOpaque() {
    if (!_isOpaque || _isPacked) return;
    for (Level& level : _levels) {
        auto* to = const_cast<uint8_t*>(level.data);
        const uint8_t* from = level.data;
        for (size_t count = size_t(level.size.width) * size_t(level.size.height); count--;
             from += 4, to += 2) {
            auto part = [](int value, int most) { return (value * most + 127) / 255; };
            auto pixel = uint16_t(part(from[0], 31) << 11 | part(from[1], 63) << 5 | part(from[2], 31));
            std::memcpy(to, &pixel, sizeof pixel);
        }
    }
    _isPacked = true;
}

#include "engine/draw/pixels.h"

#include <SDL_image.h>

#include <array>
#include <cstring>
#include <unordered_map>

#include "engine/base/workers.h"
#include "engine/services/files.h"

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
    return all.data() ? std::optional(all.size()) : std::nullopt;
}

Pixels Pixels::read(const std::string& path) {
    static const int ready = IMG_Init(IMG_INIT_PNG | IMG_INIT_WEBP);  // not safe on several threads at once
    (void)ready;
    SDL_Surface* surface = IMG_Load(path.c_str());
    if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32) {
        SDL_Surface* converted = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0);
        SDL_FreeSurface(surface);
        surface = converted;
    }
    Pixels pixels;
    if (!surface) return pixels;
    pixels._surface = {surface, SDL_FreeSurface};
    // Rows of four bytes a pixel lie close together: all at once.
    premultiply(static_cast<uint8_t*>(surface->pixels), size_t(surface->w) * size_t(surface->h));
    return pixels;
}

// --- Ahead

static auto& begun() {
    static auto& all = *new std::unordered_map<std::string, std::future<Pixels>>;
    return all;
}

void Pixels::begin(const std::string& asset) {
    auto& pixels = begun()[asset];
    if (!pixels.valid())
        pixels = Workers::begin([path = Files::get().assetPath(asset)] { return read(path); });
}

bool Pixels::isReady(const std::string& asset) {
    auto found = begun().find(asset);
    return found != begun().end() &&
           found->second.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

Pixels Pixels::take(const std::string& asset) {
    auto found = begun().extract(asset);
    return found ? found.mapped().get() : read(Files::get().assetPath(asset));
}

const void* Pixels::data() const {
    return _surface ? _surface->pixels : nullptr;
}

Pixels::Size Pixels::size() const {
    return _surface ? Size{_surface->w, _surface->h} : Size{};
}

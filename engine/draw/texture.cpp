#include "engine/draw/texture.h"

#include <GLES2/gl2.h>
#include <SDL_image.h>

#include <algorithm>
#include <array>
#include <cstring>
#include <unordered_map>

#include "engine/base/log.h"
#include "engine/draw/canvas.h"
#include "engine/services/files.h"

namespace {
unsigned s_frame = 0;

auto& fileTextures() {
    static auto& known = *new std::unordered_map<std::string, Weak<Texture>>;
    return known;
}

void premultiply(uint8_t* pixels, size_t count) {
    for (uint8_t* p = pixels; count--; p += 4)
        for (int i = 0; i < 3; ++i) p[i] = uint8_t((p[i] * p[3] + 127) / 255);
}

std::vector<uint8_t> decode(const std::string& file, int& width, int& height) {
    SDL_Surface* read = IMG_Load(Files::get().assetPath(file).c_str());
    SDL_Surface* surface = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
    SDL_FreeSurface(read);
    if (!surface) return {};
    width = surface->w;
    height = surface->h;
    std::vector<uint8_t> pixels(size_t(width) * height * 4);
    for (int y = 0; y < height; ++y)
        std::memcpy(&pixels[size_t(y) * width * 4],
                    static_cast<const uint8_t*>(surface->pixels) + size_t(y) * surface->pitch,
                    size_t(width) * 4);
    SDL_FreeSurface(surface);
    premultiply(pixels.data(), pixels.size() / 4);
    return pixels;
}

// PNGs tell their size in their first bytes.
bool readPngSize(const std::string& file, int& width, int& height) {
    std::array<uint8_t, 24> head{};
    SDL_RWops* source = SDL_RWFromFile(Files::get().assetPath(file).c_str(), "rb");
    if (!source) return false;
    bool whole = SDL_RWread(source, head.data(), head.size(), 1) == 1;
    SDL_RWclose(source);
    if (!whole || std::memcmp(&head[1], "PNG", 3) != 0) return false;
    auto number = [&](int at) {
        return head[at] << 24 | head[at + 1] << 16 | head[at + 2] << 8 | head[at + 3];
    };
    width = number(16);
    height = number(20);
    return width > 0 && height > 0;
}
}

Ref<Texture> Texture::fromFile(const std::string& path) {
    Weak<Texture>& shared = fileTextures()[path];
    if (shared) return shared.get();
    auto texture = makeRef<Texture>();
    texture->_file = path;
    if (!readPngSize(path, texture->_width, texture->_height) &&
        decode(path, texture->_width, texture->_height).empty())
        return nullptr;
    shared = texture;
    return texture;
}

Ref<Texture> Texture::fromPixels(int width, int height, std::vector<uint8_t> rgba) {
    auto texture = makeRef<Texture>();
    texture->_width = width;
    texture->_height = height;
    rgba.resize(size_t(width) * height * 4);
    premultiply(rgba.data(), rgba.size() / 4);
    texture->_pixels = std::move(rgba);
    return texture;
}

Texture::~Texture() {
    unload();
}

void Texture::unload() {
    if (_id && _context == Canvas::context()) glDeleteTextures(1, &_id);
    _id = _context = 0;
}

void Texture::countFrame() {
    constexpr unsigned kSecond = 60, kMinute = 60 * kSecond;
    if (++s_frame % kSecond == 0) unloadUndrawn(kMinute);
}

void Texture::unloadUndrawn(unsigned frames) {
    for (auto& [path, texture] : fileTextures())
        if (texture && s_frame - texture->_lastDrawn > frames) texture->unload();
}

void Texture::replace(int x, int y, int width, int height, const uint8_t* rgba) {
    if (x < 0 || y < 0 || width <= 0 || height <= 0 || x + width > _width || y + height > _height) return;
    if (_pixels.empty()) return;
    for (int row = 0; row < height; ++row) {
        uint8_t* to = &_pixels[(size_t(y + row) * _width + x) * 4];
        std::memcpy(to, rgba + size_t(row) * width * 4, size_t(width) * 4);
        premultiply(to, width);
    }
    bool clean = _changedFrom == _changedTo;
    _changedFrom = clean ? y : std::min(_changedFrom, y);
    _changedTo = clean ? y + height : std::max(_changedTo, y + height);
}

void Texture::bind() {
    _lastDrawn = s_frame;
    if (_context != Canvas::context())
        upload();
    else
        glBindTexture(GL_TEXTURE_2D, _id);
    if (_changedFrom != _changedTo) uploadChangedRows();
    if (_repeat != _repeatSet) {
        int wrap = _repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
        _repeatSet = _repeat;
    }
}

void Texture::upload() {
    _context = Canvas::context();
    glGenTextures(1, &_id);
    glBindTexture(GL_TEXTURE_2D, _id);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    _repeatSet = false;
    _changedFrom = _changedTo = 0;

    int width = _width, height = _height;
    std::vector<uint8_t> decoded;
    if (!_file.empty()) {
        decoded = decode(_file, width, height);
        if (decoded.empty()) warnOnce("%s: the picture can't be read", _file);
    }
    const auto& pixels = _file.empty() ? _pixels : decoded;
    if (pixels.empty()) width = height = 1;
    static constexpr uint8_t kNothing[4] = {};
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 pixels.empty() ? kNothing : pixels.data());
    if (_file.empty()) return;
    // Art is packed for large screens: smaller copies keep it smooth on small ones.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    glGenerateMipmap(GL_TEXTURE_2D);
}

void Texture::uploadChangedRows() {
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, _changedFrom, _width, _changedTo - _changedFrom, GL_RGBA,
                    GL_UNSIGNED_BYTE, &_pixels[size_t(_changedFrom) * _width * 4]);
    _changedFrom = _changedTo = 0;
}

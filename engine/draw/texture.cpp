#include "engine/draw/texture.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cstring>
#include <unordered_map>

#include "engine/base/log.h"
#include "engine/draw/canvas.h"
#include "engine/draw/pixels.h"
#include "engine/services/files.h"

namespace {
unsigned s_frame = 0;

auto& fileTextures() {
    static auto& known = *new std::unordered_map<std::string, Weak<Texture>>;
    return known;
}
}

Ref<Texture> Texture::fromFile(const std::string& path) {
    Weak<Texture>& shared = fileTextures()[path];
    if (shared) return shared.get();
    auto texture = makeRef<Texture>();
    texture->_file = path;
    auto size = Pixels::sizeOf(Files::get().assetPath(path));
    if (!size) return nullptr;
    texture->_width = size->width;
    texture->_height = size->height;
    shared = texture;
    return texture;
}

Ref<Texture> Texture::fromPixels(int width, int height, std::vector<uint8_t> rgba) {
    auto texture = makeRef<Texture>();
    texture->_width = width;
    texture->_height = height;
    rgba.resize(size_t(width) * height * 4);
    Pixels::premultiply(rgba.data(), rgba.size() / 4);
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
    constexpr unsigned kSecond = 60, kLong = 20 * kSecond;
    if (++s_frame % kSecond == 0) unloadUndrawn(kLong);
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
        Pixels::premultiply(to, size_t(width));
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

    Pixels::Size size{_width, _height};
    const void* pixels = _pixels.data();
    Pixels fromFile;
    if (!_file.empty()) {
        fromFile = Pixels::take(_file);
        if (!fromFile.data()) warnOnce("%s: the picture can't be read", _file);
        size = fromFile.size();
        pixels = fromFile.data();
    }
    static constexpr uint8_t kNothing[4] = {};
    if (!pixels) size = {1, 1};
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, size.width, size.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 pixels ? pixels : kNothing);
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

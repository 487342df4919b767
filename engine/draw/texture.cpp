#include "engine/draw/texture.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <chrono>
#include <cstring>
#include <unordered_map>

#include "engine/base/log.h"
#include "engine/base/workers.h"
#include "engine/draw/canvas.h"
#include "engine/draw/pixels.h"
#include "engine/services/files.h"

namespace {
constexpr int kSecond = 60;  // frames
int s_frame = 0, s_sceneChange = -kSecond;

auto& fileTextures() {
    static auto& known = *new std::unordered_map<std::string, Weak<Texture>>;
    return known;
}
// In the order in which they were wanted.
auto& arriving() {
    static auto& all = *new std::vector<Weak<Texture>>;
    return all;
}
}

struct Texture::Arrival {
    std::future<Pixels> unpacking;
    Pixels pixels;
    size_t level = 0;  // the next one to be sent,
    int row = 0;       // from here on
};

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

Ref<Texture> Texture::white(int width, int height) {
    auto texture = makeRef<Texture>();
    texture->_width = width;
    texture->_height = height;
    texture->_isWhite = true;
    texture->_pixels.resize(size_t(width) * height * 2);
    return texture;
}

Texture::Texture() = default;
Texture::~Texture() {
    unload();
}

void Texture::unload() {
    if (_id && _context == Canvas::context()) glDeleteTextures(1, &_id);
    _id = _context = 0;
    _arrival = nullptr;
}

void Texture::countFrame() {
    constexpr int kLong = 20 * kSecond;
    ++s_frame;
    if (s_frame == s_sceneChange + kSecond)
        unloadUndrawn(kSecond);
    else if (s_frame % kSecond == 0)
        unloadUndrawn(kLong);
}

void Texture::sceneChanged() {
    s_sceneChange = s_frame;
}

void Texture::unloadUndrawn(int frames) {
    for (auto& [path, texture] : fileTextures())
        if (texture && s_frame - texture->_lastDrawn >= frames) texture->unload();
}

void Texture::replace(int x, int y, int width, int height, const uint8_t* pixels) {
    if (x < 0 || y < 0 || width <= 0 || height <= 0 || x + width > _width || y + height > _height) return;
    if (_pixels.empty()) return;
    for (int row = 0; row < height; ++row) {
        size_t place = size_t(y + row) * _width + x;
        if (_isWhite) {
            for (uint8_t* to = &_pixels[place * 2]; to != &_pixels[place * 2] + width * 2; to += 2)
                to[0] = to[1] = *pixels++;
            continue;
        }
        std::memcpy(&_pixels[place * 4], pixels, size_t(width) * 4);
        Pixels::premultiply(&_pixels[place * 4], size_t(width));
        pixels += size_t(width) * 4;
    }
    bool clean = _changedFrom == _changedTo;
    _changedFrom = clean ? y : std::min(_changedFrom, y);
    _changedTo = clean ? y + height : std::max(_changedTo, y + height);
}

// --- The way to the chip

bool Texture::isThere() const {
    return _context == Canvas::context() && !_arrival;
}

bool Texture::prepare() {
    _lastDrawn = s_frame;
    if (!Canvas::context() || _file.empty() || isThere()) return true;
    if (_arrival) return false;
    _arrival = std::make_unique<Arrival>();
    _arrival->unpacking = Workers::begin([path = Files::get().assetPath(_file)] {
        Pixels pixels = Pixels::read(path);
        pixels.packOpaque();
        return pixels;
    });
    arriving().emplace_back(this);
    return false;
}

void Texture::receive() {
    constexpr std::chrono::milliseconds kPart{4};  // of a frame's sixteen
    auto start = std::chrono::steady_clock::now();
    auto isLate = [&] { return std::chrono::steady_clock::now() - start > kPart; };
    std::erase_if(arriving(), [&](Texture* texture) {
        if (!texture || !texture->_arrival) return true;
        while (!isLate() && texture->isUnpacked())
            if (texture->sendSlice()) return true;
        return false;
    });
}

bool Texture::isUnpacked() const {
    auto& unpacking = _arrival->unpacking;
    return !unpacking.valid() || unpacking.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

// True once it was the last one.
bool Texture::sendSlice() {
    constexpr int kBytes = 1 << 18;
    static constexpr uint8_t kNothing[4] = {};
    auto& [unpacking, pixels, next, row] = *_arrival;
    if (unpacking.valid()) {
        pixels = unpacking.get();
        if (pixels.levels().empty()) warnOnce("%s: the picture can't be read", _file);
    }
    if (_context != Canvas::context()) {
        create();
        next = 0;
        row = 0;
    }
    glBindTexture(GL_TEXTURE_2D, _id);
    auto& levels = pixels.levels();
    auto [size, data] = levels.empty() ? Pixels::Level{{1, 1}, kNothing} : levels[next];
    int bytes = pixels.bytesPerPixel();
    unsigned format = bytes == 2 ? GL_RGB : GL_RGBA;
    unsigned type = bytes == 2 ? GL_UNSIGNED_SHORT_5_6_5 : GL_UNSIGNED_BYTE;
    if (row == 0)
        glTexImage2D(GL_TEXTURE_2D, int(next), int(format), size.width, size.height, 0, format, type,
                     nullptr);
    int rows = std::min(size.height - row, std::max(1, kBytes / (size.width * bytes)));
    glPixelStorei(GL_UNPACK_ALIGNMENT, bytes);
    glTexSubImage2D(GL_TEXTURE_2D, int(next), 0, row, size.width, rows, format, type,
                    data + size_t(row) * size_t(size.width) * size_t(bytes));
    row += rows;
    if (row < size.height) return false;
    row = 0;
    if (++next < levels.size()) return false;
    _arrival = nullptr;
    return true;
}

void Texture::bind() {
    if (!prepare())
        while (!sendSlice()) {
        }
    if (_context != Canvas::context()) upload();
    glBindTexture(GL_TEXTURE_2D, _id);
    if (_changedFrom != _changedTo) uploadChangedRows();
    if (_repeat != _repeatSet) {
        int wrap = _repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
        _repeatSet = _repeat;
    }
}

void Texture::create() {
    _context = Canvas::context();
    glGenTextures(1, &_id);
    glBindTexture(GL_TEXTURE_2D, _id);
    // Told before the first pixels come: else drivers make room for the smaller copies only later, and move
    // all.
    int small = _file.empty() ? GL_LINEAR : GL_LINEAR_MIPMAP_LINEAR;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, small);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    _repeatSet = false;
}

void Texture::upload() {
    create();
    unsigned format = _isWhite ? GL_LUMINANCE_ALPHA : GL_RGBA;
    glTexImage2D(GL_TEXTURE_2D, 0, int(format), _width, _height, 0, format, GL_UNSIGNED_BYTE, _pixels.data());
    _changedFrom = _changedTo = 0;
}

void Texture::uploadChangedRows() {
    size_t bytes = _isWhite ? 2 : 4;
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, _changedFrom, _width, _changedTo - _changedFrom,
                    _isWhite ? GL_LUMINANCE_ALPHA : GL_RGBA, GL_UNSIGNED_BYTE,
                    &_pixels[size_t(_changedFrom) * _width * bytes]);
    _changedFrom = _changedTo = 0;
}

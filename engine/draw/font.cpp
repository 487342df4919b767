#include "engine/draw/font.h"

#include <ft2build.h>
#include <hb.h>

#include <algorithm>
#include <cmath>

#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include "engine/base/log.h"
#include "engine/draw/atlas.h"
#include "engine/services/files.h"

struct Font::File {
    std::string bytes;  // the two below read from it
    hb_font_t* measures = nullptr;
    FT_Face outlines = nullptr;
    float em = 1;  // in the units of the measures

    ~File() {
        hb_font_destroy(measures);
        FT_Done_Face(outlines);
    }
};

namespace {
constexpr int kGlyphsAFrame = 60, kAnyNumber = -1;
int s_glyphsLeft = kAnyNumber;
bool s_isWhole = true;
constexpr float kFixedOne = 64;                                           // a pixel, as the outlines count
constexpr float kBarWidth = 0.5f, kBarHeight = 0.7f, kBarAdvance = 0.6f;  // for texts whose font is missing

// Both live as long as the process: nodes may outlast any order of clearing up.
std::map<std::string, std::unique_ptr<Font>, std::less<>>& fonts() {
    static auto& all = *new std::map<std::string, std::unique_ptr<Font>, std::less<>>;
    return all;
}
Atlas& atlas() {
    static auto& shared = *new Atlas;
    return shared;
}

FT_Library freeType() {
    static FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

struct Bitmap {
    int left = 0, top = 0;  // of the upper left pixel, from the pen, y up
    int width = 0, height = 0;
    std::vector<uint8_t> opacity;

    uint8_t& at(int x, int y) { return opacity[size_t(y) * width + x]; }
};

Bitmap rendered(FT_Glyph shape) {
    if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, false) != 0) return {};
    auto* image = reinterpret_cast<FT_BitmapGlyph>(shape);
    Bitmap result{image->left, image->top, int(image->bitmap.width), int(image->bitmap.rows), {}};
    for (int y = 0; y < result.height; ++y) {
        auto* row = image->bitmap.buffer + y * image->bitmap.pitch;
        result.opacity.insert(result.opacity.end(), row, row + result.width);
    }
    FT_Done_Glyph(shape);
    return result;
}

// Takes the letter out of its outline, but for a seam below its edge: nothing shines through a text that
// fades.
void hollow(Bitmap& outline, Bitmap& letter) {
    int right = letter.left - outline.left, down = outline.top - letter.top;
    if (right < 0 || down < 0 || right + letter.width > outline.width ||
        down + letter.height > outline.height)
        return;
    for (int y = 1; y + 1 < letter.height; ++y)
        for (int x = 1; x + 1 < letter.width; ++x) {
            uint8_t inside = 255;
            for (int near : {-1, 0, 1})
                inside = std::min(
                    {inside, letter.at(x - 1, y + near), letter.at(x, y + near), letter.at(x + 1, y + near)});
            auto& opacity = outline.at(x + right, y + down);
            opacity = uint8_t(opacity * (255 - inside) / 255);
        }
}

GlyphPicture placed(const Bitmap& bitmap) {
    GlyphPicture picture{.drawn = true};
    if (bitmap.opacity.empty() || std::max(bitmap.width, bitmap.height) > Atlas::kLongest) return picture;
    auto place = atlas().add(bitmap.width, bitmap.height, bitmap.opacity);
    float width = float(bitmap.width), height = float(bitmap.height);
    constexpr float kPart = 1.0f / Atlas::kPageSize;
    picture.texture = place.page;
    picture.part = {place.x * kPart, place.y * kPart, width * kPart, height * kPart};
    picture.area = {float(bitmap.left), bitmap.top - height, width, height};
    return picture;
}

FT_Glyph widened(FT_Glyph shape, float by) {
    FT_Stroker stroker = nullptr;
    FT_Stroker_New(freeType(), &stroker);
    FT_Stroker_Set(stroker, std::lround(by * kFixedOne), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND,
                   0);
    FT_Glyph_StrokeBorder(&shape, stroker, false, false);
    FT_Stroker_Done(stroker);
    return shape;
}
}

Font& Font::get(const std::string& path) {
    auto& font = fonts()[path];
    if (!font) font.reset(new Font);
    if (!font->_file) font->read(path);
    return *font;
}

void Font::forgetPictures() {
    if (!atlas().isHalfFull()) return;
    for (auto& [path, font] : fonts()) font->_pictures.clear();
    atlas().clear();
}

void Font::beginFrame(bool waits) {
    s_glyphsLeft = waits ? kAnyNumber : kGlyphsAFrame;
    s_isWhole = true;
}

bool Font::isWhole() {
    return s_isWhole;
}

void Font::read(const std::string& path) {
    auto file = std::make_unique<File>();
    file->bytes = Files::get().read(path);
    auto* bytes = reinterpret_cast<const FT_Byte*>(file->bytes.data());
    if (FT_New_Memory_Face(freeType(), bytes, FT_Long(file->bytes.size()), 0, &file->outlines) != 0)
        return warnOnce("font %s can't be read", path);
    auto* blob = hb_blob_create(file->bytes.data(), unsigned(file->bytes.size()), HB_MEMORY_MODE_READONLY,
                                nullptr, nullptr);
    auto* face = hb_face_create(blob, 0);
    file->measures = hb_font_create(face);
    file->em = float(hb_face_get_upem(face));
    hb_face_destroy(face);
    hb_blob_destroy(blob);

    hb_font_extents_t extents{};
    hb_font_get_h_extents(file->measures, &extents);
    _ascent = float(extents.ascender) / file->em;
    _descent = -float(extents.descender) / file->em;
    _file = std::move(file);
    _pictures.clear();
}

Font::Font() = default;
Font::~Font() = default;

const std::vector<Font::Glyph>& Font::shape(std::u32string_view text) const {
    static std::vector<Glyph> shaped;
    shaped.clear();
    if (!_file) {
        for (uint32_t i = 0; i < text.size(); ++i) shaped.push_back({text[i] > U' ', i, {}, kBarAdvance});
        return shaped;
    }
    static hb_buffer_t* buffer = hb_buffer_create();
    hb_buffer_clear_contents(buffer);
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text.data()), int(text.size()), 0, -1);
    hb_buffer_guess_segment_properties(buffer);
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    hb_shape(_file->measures, buffer, nullptr, 0);

    unsigned count = 0;
    auto* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
    auto* places = hb_buffer_get_glyph_positions(buffer, &count);
    for (unsigned i = 0; i < count; ++i) {
        Vec2 offset{float(places[i].x_offset), float(places[i].y_offset)};
        shaped.push_back({glyphs[i].codepoint, glyphs[i].cluster, offset / _file->em,
                          float(places[i].x_advance) / _file->em});
    }
    return shaped;
}

Font::GlyphSet& Font::pictures(float size, float outline) {
    auto [entry, isNew] = _pictures.try_emplace({int(std::lround(size * 8)), int(std::lround(outline * 8))});
    if (isNew) {
        entry->second._font = this;
        entry->second._size = size;
        entry->second._outline = outline;
    }
    return entry->second;
}

const GlyphPicture& Font::GlyphSet::operator[](uint32_t glyph) {
    if (glyph >= _glyphs.size()) _glyphs.resize(glyph + 1);
    auto& picture = _glyphs[glyph];
    if (picture.drawn) return picture;
    if (s_glyphsLeft == 0)
        s_isWhole = false;  // the next frame goes on here
    else
        picture = _font->draw(glyph, _size, _outline);
    if (s_glyphsLeft > 0) --s_glyphsLeft;
    return picture;
}

GlyphPicture Font::draw(uint32_t glyph, float size, float outline) const {
    if (!_file) {
        int edge = int(outline), width = int(size * kBarWidth) + edge * 2,
            height = int(size * kBarHeight) + edge * 2;
        if (!glyph) return {.drawn = true};
        return placed(
            {-edge, height - edge, width, height, std::vector<uint8_t>(size_t(width) * height, 255)});
    }
    FT_Set_Char_Size(_file->outlines, 0, std::lround(size * kFixedOne), 0, 0);
    FT_Glyph shape = nullptr;
    if (FT_Load_Glyph(_file->outlines, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0 ||
        FT_Get_Glyph(_file->outlines->glyph, &shape) != 0)
        return {.drawn = true};
    Bitmap picture = rendered(shape);
    if (outline > 0) {
        FT_Glyph wide = widened(shape, outline);
        Bitmap around = rendered(wide);
        hollow(around, picture);
        picture = std::move(around);
        if (wide != shape) FT_Done_Glyph(wide);
    }
    FT_Done_Glyph(shape);
    return placed(picture);
}

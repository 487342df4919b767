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

GlyphPicture placed(int width, int height, const std::vector<uint8_t>& opacity, Vec2 upperLeft) {
    GlyphPicture picture{.drawn = true};
    if (opacity.empty() || std::max(width, height) >= Atlas::kPageSize) return picture;
    auto place = atlas().add(width, height, opacity);
    constexpr float kPart = 1.0f / Atlas::kPageSize;
    picture.texture = place.page;
    picture.part = {place.x * kPart, place.y * kPart, width * kPart, height * kPart};
    picture.area = {upperLeft.x, upperLeft.y - height, float(width), float(height)};
    return picture;
}
}

Font& Font::get(const std::string& path) {
    auto& font = fonts()[path];
    if (!font) font.reset(new Font(path));
    return *font;
}

void Font::forgetPictures() {
    for (auto& [path, font] : fonts()) font->_pictures.clear();
    atlas().clear();
}

Font::Font(const std::string& path) {
    auto file = std::make_unique<File>();
    file->bytes = Files::get().read(path);
    auto* bytes = reinterpret_cast<const FT_Byte*>(file->bytes.data());
    if (FT_New_Memory_Face(freeType(), bytes, FT_Long(file->bytes.size()), 0, &file->outlines) != 0) {
        logWarning("font %s can't be read", path);
        return;
    }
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
}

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

Font::Pictures& Font::pictures(float size, float outline) {
    auto [entry, isNew] = _pictures.try_emplace({int(std::lround(size * 8)), int(std::lround(outline * 8))});
    if (isNew) {
        entry->second._font = this;
        entry->second._size = size;
        entry->second._outline = outline;
    }
    return entry->second;
}

const GlyphPicture& Font::Pictures::operator[](uint32_t glyph) {
    if (glyph >= _glyphs.size()) _glyphs.resize(glyph + 1);
    auto& picture = _glyphs[glyph];
    if (!picture.drawn) picture = _font->draw(glyph, _size, _outline);
    return picture;
}

GlyphPicture Font::draw(uint32_t glyph, float size, float outline) const {
    if (!_file) {
        int width = int(size * kBarWidth + outline * 2), height = int(size * kBarHeight + outline * 2);
        if (!glyph) return {.drawn = true};
        return placed(width, height, std::vector<uint8_t>(size_t(width * height), 255),
                      {-outline, height - outline});
    }
    FT_Set_Char_Size(_file->outlines, 0, FT_F26Dot6(std::lround(size * kFixedOne)), 0, 0);
    FT_Glyph shape = nullptr;
    if (FT_Load_Glyph(_file->outlines, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0 ||
        FT_Get_Glyph(_file->outlines->glyph, &shape) != 0)
        return {.drawn = true};
    if (outline > 0) {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(freeType(), &stroker);
        FT_Stroker_Set(stroker, FT_Fixed(std::lround(outline * kFixedOne)), FT_STROKER_LINECAP_ROUND,
                       FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&shape, stroker, false, true);
        FT_Stroker_Done(stroker);
    }
    FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true);
    auto* image = reinterpret_cast<FT_BitmapGlyph>(shape);
    int width = int(image->bitmap.width), height = int(image->bitmap.rows);
    std::vector<uint8_t> opacity;
    for (int y = 0; y < height; ++y) {
        auto* row = image->bitmap.buffer + y * image->bitmap.pitch;
        opacity.insert(opacity.end(), row, row + width);
    }
    auto picture = placed(width, height, opacity, {float(image->left), float(image->top)});
    FT_Done_Glyph(shape);
    return picture;
}

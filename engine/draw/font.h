// A font file: measures texts in ems, whatever the screen, and draws its glyphs once for each size in which
// they are shown.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/geometry.h"

class Texture;

// White, on a texture that all fonts share.
struct GlyphPicture {
    Texture* texture = nullptr;  // null for blanks
    Rect part;                   // of the texture, from 0 to 1, y down
    Rect area;                   // in pixels from the pen, y up
    bool drawn = false;
};

class Font {
public:
    static Font& get(
        const std::string& path);  // a missing one is reported, and shows a bar for each character
    static void forgetPictures();  // they are drawn anew when needed; not while something draws

    ~Font();

    // --- Measures, in ems
    float ascent() const { return _ascent; }    // above the baseline
    float descent() const { return _descent; }  // below it
    struct Glyph {
        uint32_t index;      // in the font
        uint32_t character;  // in the text; several glyphs may make one character, and the other way round
        Vec2 offset;         // from the pen
        float advance;       // of the pen, kerning included
    };
    // In one line; the result is good until the next call.
    const std::vector<Glyph>& shape(std::u32string_view text) const;

    // --- Pictures, all of one size and outline, in pixels. An outline's picture is solid, to lie below the
    // glyph.
    class Pictures {
    public:
        const GlyphPicture& operator[](uint32_t glyph);

    private:
        friend class Font;
        Font* _font;
        float _size, _outline;
        std::vector<GlyphPicture> _glyphs;
    };
    Pictures& pictures(float size, float outline);

private:
    struct File;
    explicit Font(const std::string& path);
    GlyphPicture draw(uint32_t glyph, float size, float outline) const;

    std::unique_ptr<File> _file;  // null when it can't be read
    float _ascent = 1, _descent = 0.35f;
    std::map<std::pair<int, int>, Pictures> _pictures;  // by size and outline in fractions of a pixel
};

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

// Made when first asked for. White, on a texture that all fonts share.
struct GlyphPicture {
    Texture* texture = nullptr;  // null for blanks
    Rect part;                   // of the texture, from 0 to 1, y down
    Rect area;                   // in pixels from the pen, y up
    bool drawn = false;
};

class Font {
public:
    // A missing one is reported, and shows a bar for each character.
    static Font& get(const std::string& path);
    // Frees the glyphs' pictures once they are many: those of a scene should lie on one texture. Not while
    // something draws.
    static void forgetPictures();
    // A frame that doesn't wait for pictures draws only some glyphs anew. isWhole() tells if that was all.
    static void beginFrame(bool waits);
    static bool isWhole();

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

    // --- Pictures, all of one size in pixels: of the glyphs, or of the outline around them
    class GlyphSet {
    public:
        const GlyphPicture& operator[](uint32_t glyph);

    private:
        friend class Font;
        Font* _font;
        float _size, _outline;
        std::vector<GlyphPicture> _glyphs;
    };
    GlyphSet& pictures(float size, float outline);

private:
    struct File;
    Font();
    void read(const std::string& path);
    GlyphPicture draw(uint32_t glyph, float size, float outline) const;

    std::unique_ptr<File> _file;  // null when it can't be read
    float _ascent = 1, _descent = 0.35f;
    std::map<std::pair<int, int>, GlyphSet> _pictures;  // by size and outline in fractions of a pixel
};

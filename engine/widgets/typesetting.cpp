#include "engine/widgets/typesetting.h"

#include <algorithm>
#include <cctype>
#include <cmath>

#include "engine/base/text.h"
#include "engine/draw/font.h"

namespace {
constexpr float kShrinkStep = 0.95f, kSmallestFont = 2;
constexpr Color kOwnColor{0, 0, 0, 0};
constexpr float kSlack = 0.01f;  // in ems: a text fits into a box of its own size

struct Characters {
    std::u32string text;
    std::vector<Color> colors;  // none without marks
};

bool startsWithMark(std::string_view text) {
    auto isHex = [](unsigned char c) { return std::isxdigit(c); };
    return text.size() >= 8 && text[0] == '#' && text[7] == '#' &&
           std::all_of(text.begin() + 1, text.begin() + 7, isHex);
}

Characters readMarks(std::string_view text) {
    Characters read;
    Color color = kOwnColor;
    while (!text.empty()) {
        if (startsWithMark(text)) {
            color = Color::fromHex(text.substr(0, 7));
            text.remove_prefix(8);
            continue;
        }
        size_t end = std::min(text.find('#', 1), text.size());
        read.text += decodeUtf8(text.substr(0, end));
        read.colors.resize(read.text.size(), color);
        text.remove_prefix(end);
    }
    return read;
}

// All lengths in ems.
struct Line {
    size_t from, to;  // glyphs
    float width;      // without blanks at the end
};

// As many words a line as fit into `most`. Words longer than a line are torn where that is allowed.
std::vector<Line> breakLines(const std::vector<Font::Glyph>& glyphs, std::u32string_view text, float most,
                             bool mayTear) {
    auto character = [&](size_t glyph) { return text[glyphs[glyph].character]; };
    std::vector<Line> lines;
    Line line{0, 0, 0};
    float pen = 0;
    auto beginLine = [&](size_t at) {
        lines.push_back(line);
        line = {at, at, 0};
        pen = 0;
    };
    for (size_t at = 0; at < glyphs.size();) {
        if (character(at) == '\n') {
            beginLine(++at);
            continue;
        }
        if (character(at) == ' ') {
            pen += glyphs[at++].advance;
            continue;
        }
        size_t end = at;
        float word = 0;
        for (; end < glyphs.size() && character(end) != ' ' && character(end) != '\n'; ++end)
            word += glyphs[end].advance;
        if (pen + word > most && line.to > line.from) beginLine(at);
        for (; at < end; ++at) {
            if (mayTear && pen + glyphs[at].advance > most && line.to > line.from) beginLine(at);
            pen += glyphs[at].advance;
            line.to = at + 1;
            line.width = pen;
        }
    }
    lines.push_back(line);
    return lines;
}

float widest(const std::vector<Line>& lines) {
    float width = 0;
    for (auto& line : lines) width = std::max(width, line.width);
    return width;
}
}

Text::Typeset::Typeset(const std::string& string, const Style& style) : fontSize(style.fontSize) {
    if (!style.font || fontSize <= 0) return;
    auto characters = style.marked ? readMarks(string) : Characters{decodeUtf8(string), {}};
    auto& glyphs = style.font->shape(characters.text);

    Size box{style.box.width ? style.box.width : INFINITY, style.box.height ? style.box.height : INFINITY};
    if (style.overflow == Overflow::ResizeHeight) box.height = INFINITY;
    float most = style.maxLineWidth ? std::min(style.maxLineWidth, box.width) : box.width;
    bool mayTear = style.overflow == Overflow::Clamp || style.overflow == Overflow::ResizeHeight ||
                   (style.overflow == Overflow::None && style.maxLineWidth);
    float ownHeight = style.font->ascent() + style.font->descent();
    float lineHeight = style.lineHeight ? style.lineHeight / fontSize : ownHeight;

    auto fitsHeight = [&](const std::vector<Line>& lines) {  // the air above and below the letters need not
        return float(lines.size() - 1) * lineHeight + 1 <= box.height / fontSize + kSlack;
    };
    auto broken = [&] { return breakLines(glyphs, characters.text, most / fontSize + kSlack, mayTear); };
    auto lines = broken();
    if (style.overflow == Overflow::Shrink)
        while (fontSize > kSmallestFont &&
               !(fitsHeight(lines) && widest(lines) <= most / fontSize + kSlack)) {
            fontSize *= kShrinkStep;
            lines = broken();
        }
    if (style.overflow == Overflow::Clamp)
        while (lines.size() > 1 && !fitsHeight(lines)) lines.pop_back();

    lineCount = int(lines.size());
    size = Size{widest(lines), float(lineCount) * lineHeight} * fontSize;
    if (!style.box.width) box.width = size.width;
    if (std::isinf(box.height)) box.height = size.height;

    float above = (box.height - size.height) / 2;  // between the box's upper edge and the first line
    if (above > 0 || !fitsHeight(lines)) {
        if (style.verticalAlign == VerticalAlign::Top) above = 0;
        if (style.verticalAlign == VerticalAlign::Bottom) above *= 2;
    }
    float baseline = box.height - above - ((lineHeight - ownHeight) / 2 + style.font->ascent()) * fontSize;
    float side = style.align == Align::Left ? 0 : style.align == Align::Center ? 0.5f : 1;
    letters.reserve(glyphs.size());
    for (auto& line : lines) {
        Vec2 pen{(box.width - line.width * fontSize) * side, baseline};
        for (size_t i = line.from; i < line.to; ++i) {
            auto& glyph = glyphs[i];
            Color color = characters.colors.empty() ? kOwnColor : characters.colors[glyph.character];
            letters.push_back({glyph.index, pen + glyph.offset * fontSize, color});
            pen.x += glyph.advance * fontSize;
        }
        end = pen;
        baseline -= lineHeight * fontSize;
    }
}

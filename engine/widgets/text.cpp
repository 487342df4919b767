#include "engine/widgets/text.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/canvas.h"
#include "engine/draw/font.h"
#include "engine/draw/view.h"
#include "engine/widgets/text_shade.h"
#include "engine/widgets/typesetting.h"

namespace {
// Pixels that make one design unit under this map. Texts that are a little smaller or larger than usual keep
// the pictures of their usual size: an animation must not draw all its glyphs anew in each frame.
float pixelsPerUnit(const Affine& toWorld) {
    float scale = std::sqrt(std::abs(toWorld.a * toWorld.d - toWorld.b * toWorld.c));
    if (!(scale > 0)) return 0;
    float halfOctaves = std::ceil(std::log2(scale) * 2 - 0.35f);
    return View::scale() * std::exp2(std::clamp(halfOctaves, -6.0f, 4.0f) / 2);
}

// Collects letters, and draws those of one texture together.
class Stamper {
public:
    Stamper(Canvas& canvas, float pixelsPerUnit)
        : _canvas(canvas), _toWorld(canvas.transform()), _unit(1 / pixelsPerUnit) {
        _corners.clear();
        bool isUpright = _toWorld.b == 0 && _toWorld.c == 0;
        _isSharp = isUpright && std::abs(_toWorld.d * View::scale() * _unit - 1) < 1e-3f;
    }
    ~Stamper() { flush(); }

    void add(const GlyphPicture& picture, Vec2 pen, Color color) {
        if (!picture.texture) return;
        if (picture.texture != _texture) flush();
        _texture = picture.texture;
        if (_isSharp) pen.y = onWholePixel(pen.y);
        Rect area(pen + picture.area.origin() * _unit, picture.area.size() * _unit);
        auto& part = picture.part;
        Vertex corners[]{{{area.x, area.y}, {part.x, part.maxY()}, color},
                         {{area.maxX(), area.y}, {part.maxX(), part.maxY()}, color},
                         {{area.x, area.maxY()}, {part.x, part.y}, color},
                         {{area.maxX(), area.maxY()}, {part.maxX(), part.y}, color}};
        for (int corner : {0, 1, 2, 2, 1, 3}) _corners.push_back(corners[corner]);
    }

private:
    float onWholePixel(float y) const {
        float pixel = std::round((_toWorld.d * y + _toWorld.ty) * View::scale());
        return (pixel / View::scale() - _toWorld.ty) / _toWorld.d;
    }

    void flush() {
        if (!_corners.empty()) _canvas.triangles(_texture, _corners);
        _corners.clear();
    }

    static inline std::vector<Vertex> _corners;
    Canvas& _canvas;
    Texture* _texture = nullptr;
    Affine _toWorld;
    float _unit;
    bool _isSharp;  // stands upright and in its usual size, so that lines can begin on whole pixels
};
}

static TextShade s_shade = [](Color given, bool) { return given; };

void setTextShade(TextShade shade) {
    s_shade = shade;
}

Text* Text::create(const std::string& text, const std::string& font, float size) {
    auto* made = make<Text>();
    made->setFont(font, size);
    made->setText(text);
    return made;
}

void Text::setText(const std::string& text) {
    if (text == _text && !_style.marked) return;
    _text = text;
    _style.marked = false;
    change();
}

void Text::setMarkedText(const std::string& text) {
    if (text == _text && _style.marked) return;
    _text = text;
    _style.marked = true;
    change();
}

void Text::changeWords(const std::string& text) {
    _style.marked ? setMarkedText(text) : setText(text);
}

void Text::setFont(const std::string& path, float size) {
    _style.font = &Font::get(path);
    _style.fontSize = size;
    change();
}

void Text::setFontSize(float size) {
    _style.fontSize = size;
    change();
}

void Text::setOutline(Color color, float width) {
    _style.outlineColor = color;
    _style.outlineWidth = width;
}

void Text::setShadow(Color color, Vec2 offset) {
    _style.shadowColor = color;
    _style.shadowOffset = offset;
}

void Text::setBox(Size box) {
    _style.box = box;
    change();
}

void Text::setOverflow(Overflow overflow) {
    _style.overflow = overflow;
    change();
}

void Text::setMaxLineWidth(float width) {
    _style.maxLineWidth = width;
    change();
}

void Text::setAlign(Align align, VerticalAlign vertical) {
    _style.align = align;
    _style.verticalAlign = vertical;
    change();
}

void Text::setLineHeight(float units) {
    _style.lineHeight = units;
    change();
}

int Text::lineCount() const {
    return typeset()->lineCount;
}

Size Text::textSize() const {
    return typeset()->size;
}

void Text::change() {
    _typeset = nullptr;
    Size size = _style.box;
    if (!size.width) size.width = textSize().width;
    if (!size.height || _style.overflow == Overflow::ResizeHeight) size.height = textSize().height;
    Widget::setSize(size);
}

const std::shared_ptr<const Text::Typeset>& Text::typeset() const {
    if (!_typeset) _typeset = std::make_shared<const Typeset>(_text, _style);
    return _typeset;
}

void Text::draw(Canvas& canvas) {
    float pixels = pixelsPerUnit(canvas.transform());
    const Typeset& text = *typeset();
    if (pixels == 0 || text.letters.empty()) return;

    float outline = _style.outlineWidth * text.fontSize / _style.fontSize;
    auto& inside = _style.font->pictures(text.fontSize * pixels, 0);
    auto* around = outline > 0 ? &_style.font->pictures(text.fontSize * pixels, outline * pixels) : nullptr;

    Stamper stamper(canvas, pixels);
    if (_style.shadowColor.a)
        for (auto& letter : text.letters) {
            if (around)
                stamper.add((*around)[letter.glyph], letter.pen + _style.shadowOffset, _style.shadowColor);
            stamper.add(inside[letter.glyph], letter.pen + _style.shadowOffset, _style.shadowColor);
        }
    if (around)
        for (auto& letter : text.letters)
            stamper.add((*around)[letter.glyph], letter.pen, _style.outlineColor);
    Color plain = s_shade(_style.color, outline > 0);
    for (auto& letter : text.letters)
        stamper.add(inside[letter.glyph], letter.pen,
                    letter.color.a ? s_shade(letter.color, outline > 0) : plain);
}

Rect Text::caret() const {
    const Typeset& text = *typeset();
    float width = text.fontSize / 12;
    return {text.end.x + width, text.end.y - text.fontSize * 0.2f, width, text.fontSize};
}

Ref<Node> Text::newOfSameKind() const {
    return makeRef<Text>();
}

void Text::copyFrom(const Node& other) {
    Widget::copyFrom(other);
    auto& text = static_cast<const Text&>(other);
    _text = text._text;
    _style = text._style;
    _typeset = text.typeset();
}

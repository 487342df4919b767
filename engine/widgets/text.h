// A text in one font, with an outline or a shadow where asked for.
#pragma once

#include <string>
#include <vector>

#include "engine/widgets/widget.h"

class Font;

class Text : public Widget {
public:
    enum class Overflow { None, Clamp, Shrink, ResizeHeight };  // what happens when the text exceeds its box
    enum class Align { Left, Center, Right };
    enum class VerticalAlign { Top, Center, Bottom };

    static Text* create(const std::string& text, const std::string& font, float size);

    void setText(const std::string& text);  // as it stands
    // With colours: "#FF0000#red #FFFFFF#white". text() gives it back with its marks.
    void setMarkedText(const std::string& text);
    void changeWords(const std::string& text);  // with marks if the present text has them
    const std::string& text() const { return _text; }

    void setFont(const std::string& path, float size);
    void setFontSize(float size);
    float fontSize() const { return _fontSize; }
    void setTextColor(Color color);
    Color textColor() const { return _textColor; }
    void setOutline(Color color, float width);  // width 0 takes it off
    void setShadow(Color color, Vec2 offset);   // alpha 0 takes it off

    // The box: without one (0, 0) the size follows the text.
    void setBox(Size box);
    void setSize(Size size) override { setBox(size); }
    void setOverflow(Overflow overflow);  // applied anew at every later change
    void setMaxLineWidth(float width);    // longer lines wrap; 0 for no limit
    void setAlign(Align align, VerticalAlign vertical);
    void setLineHeight(float units);  // 0 takes the font's own
    int lineCount() const;
    Size textSize() const;  // of the laid-out text itself

    void draw(Canvas& canvas) override;

protected:
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    struct Glyph;
    struct Laid;  // the text as it is drawn, made when needed
    const Laid& laid() const;
    void change();

    std::string _text, _fontPath;
    float _fontSize = 20, _outlineWidth = 0, _maxLineWidth = 0, _lineHeight = 0;
    Color _textColor, _outlineColor, _shadowColor{0, 0, 0, 0};
    Vec2 _shadowOffset;
    Size _box;
    Overflow _overflow = Overflow::None;
    Align _align = Align::Left;
    VerticalAlign _verticalAlign = VerticalAlign::Top;
    bool _marked = false;
    mutable std::shared_ptr<const Laid> _laid;
};

// A text in one font, with an outline or a shadow where asked for.
#pragma once

#include <string>
#include <vector>

#include "engine/widgets/widget.h"

class Font;

class Text : public Widget {
public:
    // What happens to a text that is too long for its box. Lines always break at the box's width.
    enum class Overflow {
        None,          // it runs on below; words are never torn
        Clamp,         // the lines that don't fit are left out
        Shrink,        // its letters get smaller
        ResizeHeight,  // the box grows or shrinks with it
    };
    enum class Align { Left, Center, Right };
    enum class VerticalAlign { Top, Center, Bottom };

    static Text* create(const std::string& text, const std::string& font, float size);

    void setText(const std::string& text);  // as it stands
    // With colours: "#FF0000#red #FFFFFF#white". text() gives it back with its marks.
    void setMarkedText(const std::string& text);
    // What the layout says there, in the player's language; with marks if the present text has them.
    virtual void changeWords(const std::string& text);
    const std::string& text() const { return _text; }

    void setFont(const std::string& path, float size);
    void setFontSize(float size);
    float fontSize() const { return _style.fontSize; }
    void setTextColor(Color color) { _style.color = color; }
    Color textColor() const { return _style.color; }
    void setOutline(Color color, float width);  // width 0 takes it off
    void setShadow(Color color, Vec2 offset);   // alpha 0 takes it off

    // The box; a side of 0 follows the text.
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
    Rect caret() const;  // behind the last letter
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    struct Typeset;  // where each letter stands
    struct Style {
        Font* font = nullptr;
        float fontSize = 20, outlineWidth = 0, maxLineWidth = 0, lineHeight = 0;
        Color color, outlineColor, shadowColor{0, 0, 0, 0};
        Vec2 shadowOffset;
        Size box;
        Overflow overflow = Overflow::None;
        Align align = Align::Left;
        VerticalAlign verticalAlign = VerticalAlign::Top;
        bool marked = false;
    };
    void change();
    const std::shared_ptr<const Typeset>& typeset() const;

    std::string _text;
    Style _style;
    mutable std::shared_ptr<const Typeset> _typeset;  // made when needed, and shared by unchanged copies
};

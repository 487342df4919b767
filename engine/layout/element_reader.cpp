#include "engine/layout/element_reader.h"

#include <algorithm>
#include <pugixml.hpp>

#include "engine/base/numbers.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/button.h"
#include "engine/widgets/check_box.h"
#include "engine/widgets/particles.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/shapes.h"
#include "engine/widgets/sprite.h"
#include "engine/widgets/text_field.h"

namespace {
using Xml = pugi::xml_node;

// The numbers of a list such as "12 4.5"; those that are not given keep their value.
template <int N>
struct Numbers {
    float at[N];
    size_t count;

    Numbers(const char* text, std::initializer_list<float> otherwise) {
        std::copy(otherwise.begin(), otherwise.end(), at);
        count = readNumbers(text, at);
    }
};

Vec2 point(const char* text, Vec2 otherwise = {}) {
    Numbers<2> n(text, {otherwise.x, otherwise.y});
    return {n.at[0], n.at[1]};
}

Size sizeOf(const char* text) {
    Vec2 p = point(text);
    return {p.x, p.y};
}

Insets insets(const char* text) {
    Numbers<4> n(text, {0, 0, 0, 0});
    return {n.at[0], n.at[1], n.at[2], n.at[3]};
}

std::vector<std::string_view> words(std::string_view text) {
    std::vector<std::string_view> result;
    for (size_t from = 0; from < text.size();) {
        size_t to = std::min(text.find(' ', from), text.size());
        if (to > from) result.push_back(text.substr(from, to - from));
        from = to + 1;
    }
    return result;
}

float numberIn(std::string_view text) {
    float value[1] = {0};
    readNumbers(text, value);
    return value[0];
}

// --- What each kind of element has of its own

void readSprite(Sprite& sprite, Xml xml) {
    sprite.setPicture(xml.attribute("picture").value());
    if (std::string_view(xml.attribute("blend").value()) == "additive") sprite.setBlend(Blend::Additive);
}

void readImage(ImageView& image, Xml xml) {
    image.setPicture(xml.attribute("picture").value());
    image.setSlice(insets(xml.attribute("slice").value()));
}

void readButton(Button& button, Xml xml) {
    button.setPictures(xml.attribute("picture").value(), xml.attribute("pressed").value(),
                       xml.attribute("dull").value());
    button.setSlice(insets(xml.attribute("slice").value()));
    button.setPressedShift(xml.attribute("sink").as_float());
}

void readText(Text& text, Xml xml) {
    text.setFont(xml.attribute("font").value(), xml.attribute("fontSize").as_float(20));
    if (auto color = xml.attribute("textColor")) text.setTextColor(Color::fromHex(color.value()));
    if (auto outline = words(xml.attribute("outline").value()); outline.size() == 2)
        text.setOutline(Color::fromHex(outline[0]), numberIn(outline[1]));
    if (auto shadow = words(xml.attribute("shadow").value()); shadow.size() == 3)
        text.setShadow(Color::fromHex(shadow[0]), {numberIn(shadow[1]), numberIn(shadow[2])});
    auto align = words(xml.attribute("align").as_string("center center"));
    auto across = Text::Align::Center;
    auto upright = Text::VerticalAlign::Center;
    if (!align.empty())
        across = align[0] == "left" ? Text::Align::Left : align[0] == "right" ? Text::Align::Right : across;
    if (align.size() > 1)
        upright = align[1] == "top"      ? Text::VerticalAlign::Top
                  : align[1] == "bottom" ? Text::VerticalAlign::Bottom
                                         : upright;
    text.setAlign(across, upright);
    std::string_view overflow = xml.attribute("overflow").value();
    if (overflow == "clamp") text.setOverflow(Text::Overflow::Clamp);
    if (overflow == "shrink") text.setOverflow(Text::Overflow::Shrink);
    if (overflow == "resize") text.setOverflow(Text::Overflow::ResizeHeight);
    text.setMaxLineWidth(xml.attribute("lineWidth").as_float());
    text.setLineHeight(xml.attribute("lineHeight").as_float());
    if (xml.attribute("marked").as_bool())
        text.setMarkedText(xml.attribute("text").value());
    else
        text.setText(xml.attribute("text").value());
}

void readField(TextField& field, Xml xml) {
    readText(field, xml);
    field.setPlaceholder(xml.attribute("placeholder").value(),
                         Color::fromHex(xml.attribute("placeholderColor").as_string("#9FB0C6")));
    field.setMaxLength(xml.attribute("maxLength").as_int());
    field.setValue(xml.attribute("text").value());
}

void readBar(LoadingBar& bar, Xml xml) {
    bar.setPicture(xml.attribute("picture").value());
    bar.setSlice(insets(xml.attribute("slice").value()));
    bar.setSliced(!xml.attribute("cut").as_bool());
    bar.setFromRight(xml.attribute("fromRight").as_bool());
    bar.setPercent(xml.attribute("percent").as_float(100));
}

void readRadial(RadialProgress& radial, Xml xml) {
    radial.setPicture(xml.attribute("picture").value());
    radial.setCounterClockwise(xml.attribute("reverse").as_bool());
    radial.setPercent(xml.attribute("percent").as_float(100));
}

void readCheck(CheckBox& check, Xml xml) {
    check.setPictures(xml.attribute("picture").value(), xml.attribute("on").value());
    check.setSelected(xml.attribute("selected").as_bool());
}

void readPanel(Panel& panel, Xml xml) {
    panel.setPicture(xml.attribute("picture").value());
    panel.setSlice(insets(xml.attribute("slice").value()));
    if (auto color = xml.attribute("background")) panel.setBackground(Color::fromHex(color.value()));
    if (auto clip = xml.attribute("clip")) panel.setClipping(clip.as_bool());
}

void readScroll(ScrollView& view, Xml xml) {
    readPanel(view, xml);
    std::string_view direction = xml.attribute("direction").value();
    if (direction == "horizontal") view.setDirection(ScrollView::Direction::Horizontal);
    if (direction == "vertical") view.setDirection(ScrollView::Direction::Vertical);
    if (direction == "both") view.setDirection(ScrollView::Direction::Both);
    if (direction == "none") view.setDirection(ScrollView::Direction::None);
    view.setBounce(xml.attribute("bounce").as_bool(true));
}

void readList(ListView& list, Xml xml) {
    readScroll(list, xml);
    list.setSpacing(xml.attribute("spacing").as_float());
    std::string_view gravity = xml.attribute("gravity").value();
    if (gravity == "start") list.setGravity(ListView::Gravity::Start);
    if (gravity == "end") list.setGravity(ListView::Gravity::End);
}

void readClip(ClipNode& clip, Xml xml) {
    clip.setInverted(xml.attribute("inverted").as_bool());
}

void readParticles(Particles& particles, Xml xml) {
    particles.init(xml.attribute("file").value());
    std::string_view space = xml.attribute("space").value();
    if (space == "relative") particles.setSpace(Particles::Space::Relative);
    if (space == "node") particles.setSpace(Particles::Space::Node);
    particles.start();
}

void readNothing(Node&, Xml) {}

template <class T, auto read>
Ref<Node> makeKind(Xml xml) {
    Ref<T> node = makeRef<T>();
    read(*node, xml);
    return node;
}

constexpr struct Kind {
    std::string_view element;
    Ref<Node> (*make)(Xml);
    bool centered;  // stands on its middle unless told otherwise
} kKinds[] = {
    {"node", makeKind<Node, readNothing>, false},
    {"include", makeKind<Node, readNothing>, false},
    {"sprite", makeKind<Sprite, readSprite>, true},
    {"image", makeKind<ImageView, readImage>, true},
    {"button", makeKind<Button, readButton>, true},
    {"text", makeKind<Text, readText>, true},
    {"field", makeKind<TextField, readField>, true},
    {"bar", makeKind<LoadingBar, readBar>, true},
    {"radial", makeKind<RadialProgress, readRadial>, true},
    {"check", makeKind<CheckBox, readCheck>, true},
    {"panel", makeKind<Panel, readPanel>, true},
    {"scroll", makeKind<ScrollView, readScroll>, true},
    {"list", makeKind<ListView, readList>, true},
    {"pages", makeKind<PageView, readScroll>, true},
    {"clip", makeKind<ClipNode, readClip>, false},
    {"particles", makeKind<Particles, readParticles>, true},
    {"color", makeKind<ColorLayer, readNothing>, false},
};

// --- What all have

void readPlace(Node& node, Xml xml, bool centered) {
    node.setName(xml.attribute("name").value());
    node.setPosition(point(xml.attribute("at").value()));
    if (auto size = xml.attribute("size")) node.setSize(sizeOf(size.value()));
    float middle = centered ? 0.5f : 0;
    node.setAnchor(point(xml.attribute("anchor").value(), {middle, middle}));
    Numbers<2> scale(xml.attribute("scale").value(), {1, 1});
    node.setScale(scale.at[0], scale.at[scale.count > 1 ? 1 : 0]);
    node.setRotation(xml.attribute("turn").as_float());
    node.setVisible(!xml.attribute("hidden").as_bool());
    node.setOpacity(uint8_t(std::clamp(xml.attribute("opacity").as_int(255), 0, 255)));
    if (auto color = xml.attribute("color")) node.setColor(Color::fromHex(color.value()));
    node.setGrey(xml.attribute("grey").as_bool());
    node.setTag(xml.attribute("tag").as_int(node.tag()));
    node.setZ(xml.attribute("z").as_int());
}

void readFinger(Widget& widget, Xml xml) {
    widget.setTouchable(xml.attribute("touch").as_bool(widget.isTouchable()));
    widget.setSwallowing(xml.attribute("swallow").as_bool(true));
    widget.setInSeries(xml.attribute("series").as_bool());
    widget.setCostly(xml.attribute("costs").as_bool());
    widget.setEnabled(xml.attribute("enabled").as_bool(true));
    widget.setBright(xml.attribute("bright").as_bool(true));
    Numbers<4> more(xml.attribute("zoneMore").value(), {0, 0, 0, 0});
    widget.setTouchZoneMore({more.at[0], more.at[1], more.at[2], more.at[3]});
}

void readMarks(Node& node, Xml xml) {
    LayoutMarks marks;
    auto percent = [&](const char* name, bool& on, float& fraction, float& more) {
        Numbers<2> numbers(xml.attribute(name).value(), {0, 0});
        on = numbers.count > 0;
        fraction = numbers.at[0], more = numbers.at[1];
    };
    percent("percentX", marks.percentX, marks.position.x, marks.morePosition.x);
    percent("percentY", marks.percentY, marks.position.y, marks.morePosition.y);
    percent("percentWidth", marks.percentWidth, marks.size.width, marks.moreSize.width);
    percent("percentHeight", marks.percentHeight, marks.size.height, marks.moreSize.height);
    marks.textKey = xml.attribute("key").value();
    bool any = marks.percentX || marks.percentY || marks.percentWidth || marks.percentHeight;
    if (any || !marks.textKey.empty()) node.setLayoutMarks(marks);
}
}

Ref<Node> readElement(Xml xml) {
    auto kind = std::ranges::find(kKinds, std::string_view(xml.name()), &Kind::element);
    if (kind == std::end(kKinds)) return nullptr;
    Ref<Node> node = kind->make(xml);
    readPlace(*node, xml, kind->centered);
    if (auto* widget = dynamic_cast<Widget*>(node.get())) readFinger(*widget, xml);
    if (auto* view = dynamic_cast<ScrollView*>(node.get()); view && xml.attribute("inner"))
        view->setInnerSize(sizeOf(xml.attribute("inner").value()));
    readMarks(*node, xml);
    return node;
}

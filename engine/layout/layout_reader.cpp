#include "engine/layout/layout_reader.h"

#include <algorithm>
#include <charconv>
#include <cstring>
#include <pugixml.hpp>
#include <sstream>

#include "engine/base/log.h"
#include "engine/draw/particles.h"
#include "engine/draw/picture.h"
#include "engine/draw/shapes.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/button.h"
#include "engine/widgets/check_box.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/sprite.h"
#include "engine/widgets/text_field.h"

namespace {
using Xml = pugi::xml_node;

// The numbers of a list such as "12 4.5"; those that are not given keep their value.
template <int N>
struct Numbers {
    float at[N];
    int count = 0;

    Numbers(const char* text, std::initializer_list<float> otherwise) {
        std::copy(otherwise.begin(), otherwise.end(), at);
        const char* end = text + std::strlen(text);
        while (count < N) {
            while (text < end && *text == ' ') ++text;
            auto [next, error] = std::from_chars(text, end, at[count]);
            if (error != std::errc()) break;
            text = next;
            ++count;
        }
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
    float value = 0;
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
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
    marks.custom = xml.attribute("custom").value();
    marks.textKey = xml.attribute("key").value();
    bool any = marks.percentX || marks.percentY || marks.percentWidth || marks.percentHeight;
    if (any || !marks.custom.empty() || !marks.textKey.empty()) node.setLayoutMarks(marks);
}

// --- The tree

class TreeReader {
public:
    TreeReader(const std::string& path, LayoutFile& file) : _path(path), _file(file) {}

    void readChildren(Node& parent, Xml xml) {
        for (Xml child : xml.children()) {
            std::string_view element = child.name();
            if (child.type() != pugi::node_element || element == "timeline") continue;
            auto kind = std::find_if(std::begin(kKinds), std::end(kKinds),
                                     [&](auto& k) { return k.element == element; });
            if (kind == std::end(kKinds)) {
                logWarning("%s: unknown element \"%s\"", _path, element);
                continue;
            }
            add(parent, kind->make(child), child, *kind);
        }
    }

private:
    void add(Node& parent, Ref<Node> node, Xml xml, const Kind& kind) {
        readPlace(*node, xml, kind.centered);
        if (auto* widget = dynamic_cast<Widget*>(node.get())) readFinger(*widget, xml);
        readMarks(*node, xml);
        _file.hasTextKeys |= !std::string_view(xml.attribute("key").value()).empty();
        if (auto* view = dynamic_cast<ScrollView*>(node.get()); view && xml.attribute("inner"))
            view->setInnerSize(sizeOf(xml.attribute("inner").value()));
        if (kind.element == "include") {
            auto& other = LayoutFile::get(xml.attribute("file").value());
            _file.hasTextKeys |= other.hasTextKeys;
            if (!xml.attribute("size")) node->setSize(other.top->size());
            for (auto& child : other.top->children()) node->addChild(child->copy());
        }
        readChildren(*node, xml);
        if (auto* clip = dynamic_cast<ClipNode*>(node.get()); clip && !clip->children().empty()) {
            clip->setStencil(clip->children().front());
            clip->removeChild(clip->stencil());
        }
        parent.addChild(node);
    }

    const std::string& _path;
    LayoutFile& _file;
};

// --- The timeline

constexpr struct PropertyName {
    std::string_view name;
    Animation::Property property;
} kProperties[] = {
    {"position", Animation::Property::Position}, {"scale", Animation::Property::Scale},
    {"rotation", Animation::Property::Rotation}, {"opacity", Animation::Property::Opacity},
    {"color", Animation::Property::Color},       {"visible", Animation::Property::Visible},
    {"picture", Animation::Property::Picture},   {"shift", Animation::Property::Shift},
};

Animation::Key readKey(Xml xml, Animation::Property property, Animation& animation) {
    Animation::Key key{xml.attribute("at").as_int(), Ease::Linear, {0, 0, 0}};
    if (auto ease = easeByName(xml.attribute("ease").value())) key.ease = *ease;
    const char* value = xml.attribute("value").value();
    switch (property) {
        case Animation::Property::Picture:
            key.value[0] = float(animation.pictures.size());
            animation.pictures.push_back(value);
            break;
        case Animation::Property::Color: {
            Color color = Color::fromHex(value);
            key.value[0] = color.r, key.value[1] = color.g, key.value[2] = color.b;
            break;
        }
        case Animation::Property::Visible:
            key.value[0] = xml.attribute("value").as_bool();
            break;
        default: {
            Numbers<2> numbers(value, {0, 0});
            key.value[0] = numbers.at[0];
            key.value[1] = numbers.count > 1 ? numbers.at[1] : numbers.at[0];
        }
    }
    return key;
}

Ref<Animation> readTimeline(const std::string& path, Xml xml) {
    auto animation = makeRef<Animation>();
    animation->lastFrame = xml.attribute("frames").as_int();
    for (Xml range : xml.children("range"))
        animation->ranges[range.attribute("name").value()] = {range.attribute("from").as_int(),
                                                              range.attribute("to").as_int()};
    for (Xml event : xml.children("event"))
        animation->events.push_back({event.attribute("at").as_int(), event.attribute("name").value()});
    for (Xml xmlTrack : xml.children("track")) {
        std::string_view name = xmlTrack.attribute("property").value();
        auto found = std::find_if(std::begin(kProperties), std::end(kProperties),
                                  [&](auto& p) { return p.name == name; });
        if (found == std::end(kProperties)) {
            logWarning("%s: unknown property \"%s\"", path, name);
            continue;
        }
        Animation::Track track{xmlTrack.attribute("path").value(), found->property, {}};
        for (Xml key : xmlTrack.children("key"))
            track.keys.push_back(readKey(key, track.property, *animation));
        std::stable_sort(track.keys.begin(), track.keys.end(),
                         [](auto& a, auto& b) { return a.frame < b.frame; });
        if (!track.keys.empty()) animation->tracks.push_back(std::move(track));
    }
    return animation;
}
}

LayoutFile readLayout(const std::string& path, const std::string& text) {
    LayoutFile file;
    LayoutMarks marks;
    marks.file = path;
    file.top->setLayoutMarks(marks);
    if (text.empty()) return file;
    pugi::xml_document document;
    auto result = document.load_string(text.c_str());
    if (!result) {
        logWarning("%s: %s at byte %d", path, result.description(), int(result.offset));
        return file;
    }
    Xml xml = document.child("layout");
    std::istringstream sheets(xml.attribute("sheets").value());
    for (std::string sheet; sheets >> sheet;) Pictures::loadSheet(sheet);
    file.top->setSize(sizeOf(xml.attribute("size").value()));
    TreeReader(path, file).readChildren(*file.top, xml);
    file.animation = readTimeline(path, xml.child("timeline"));
    return file;
}

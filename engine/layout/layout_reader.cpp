#include "engine/layout/layout_reader.h"

#include <algorithm>
#include <pugixml.hpp>
#include <sstream>

#include "engine/base/log.h"
#include "engine/base/numbers.h"
#include "engine/draw/picture.h"
#include "engine/layout/element_reader.h"
#include "engine/widgets/shapes.h"

namespace {
using Xml = pugi::xml_node;

class TreeReader {
public:
    TreeReader(const std::string& path, LayoutFile& file) : _path(path), _file(file) {}

    void readChildren(Node& parent, Xml xml) {
        for (Xml child : xml.children()) {
            std::string_view element = child.name();
            if (child.type() != pugi::node_element || element == "timeline") continue;
            if (Ref<Node> node = readElement(child))
                add(parent, node, child);
            else
                logWarning("%s: unknown element \"%s\"", _path, element);
        }
    }

private:
    void add(Node& parent, Ref<Node> node, Xml xml) {
        _file.hasTextKeys |= !std::string_view(xml.attribute("key").value()).empty();
        if (auto path = xml.attribute("file"); path && xml.name() == std::string_view("include"))
            include(*node, path.value(), !xml.attribute("size"));
        readChildren(*node, xml);
        if (auto* clip = dynamic_cast<ClipNode*>(node.get()); clip && !clip->children().empty()) {
            clip->setStencil(clip->children().front());
            clip->removeChild(clip->stencil());
        }
        parent.addChild(node);
    }

    void include(Node& node, const char* path, bool takesSize) {
        auto& other = LayoutFile::get(path);
        _file.hasTextKeys |= other.hasTextKeys;
        if (takesSize) node.setSize(other.top->size());
        for (auto& child : other.top->children()) node.addChild(child->copy());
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
        default:
            if (readNumbers(value, {key.value, 2}) < 2) key.value[1] = key.value[0];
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
    float size[2] = {};
    readNumbers(xml.attribute("size").value(), size);
    file.top->setSize({size[0], size[1]});
    TreeReader(path, file).readChildren(*file.top, xml);
    file.animation = readTimeline(path, xml.child("timeline"));
    return file;
}

#include "engine/draw/picture.h"

#include <algorithm>
#include <cmath>
#include <pugixml.hpp>
#include <unordered_map>
#include <unordered_set>

#include "engine/base/log.h"
#include "engine/base/numbers.h"
#include "engine/draw/font.h"
#include "engine/services/files.h"

namespace {
struct Frame {
    std::string file;
    Rect area;    // in the file, in pixels, y down
    Size size;    // with what was trimmed
    Vec2 offset;  // of the area in it, from the upper left
};

struct Known {
    std::unordered_map<std::string, Ref<Picture>> pictures;
    std::unordered_map<std::string, Frame> frames;
    std::unordered_set<std::string> sheets;
    Ref<Texture> placeholder;
};

Known& known() {
    static auto& all = *new Known;  // for good: nodes may outlive any order of clearing up
    return all;
}

// A crossed box that nobody takes for art.
Texture* placeholder() {
    constexpr int kSide = 64, kLine = 3;
    constexpr Color kBack{255, 255, 255, 120}, kFront{230, 0, 160, 255};
    if (known().placeholder) return known().placeholder;
    std::vector<uint8_t> pixels;
    for (int y = 0; y < kSide; ++y)
        for (int x = 0; x < kSide; ++x) {
            int edge = std::min(std::min(x, y), kSide - 1 - std::max(x, y));
            bool line = edge < kLine || std::abs(x - y) < kLine || std::abs(x + y - kSide + 1) < kLine;
            Color color = line ? kFront : kBack;
            pixels.insert(pixels.end(), {color.r, color.g, color.b, color.a});
        }
    return known().placeholder = Texture::fromPixels(kSide, kSide, std::move(pixels));
}

// All in pixels. The content counts from the lower left of the whole size, the area from the upper left of
// the texture.
Ref<Picture> pictureOf(const std::string& name, Ref<Texture> texture, Size size, const Rect& content,
                       const Rect& area) {
    constexpr float kUnit = 1 / Pictures::kDensity;
    auto picture = makeRef<Picture>();
    picture->name = name;
    picture->size = size * kUnit;
    picture->content = {content.origin() * kUnit, content.size() * kUnit};
    Affine toArea{area.width / content.width, 0, 0, -area.height / content.height, area.x, area.maxY()};
    Affine toTexture{1.f / float(texture->width()), 0, 0, 1.f / float(texture->height())};
    picture->inTexture = toTexture * toArea * Affine::translation(-content.origin()) *
                         Affine{Pictures::kDensity, 0, 0, Pictures::kDensity};
    picture->texture = std::move(texture);
    return picture;
}

Ref<Picture> wholeOf(const std::string& name, Texture* texture, Size size) {
    return pictureOf(name, texture, size, {{}, size}, {{}, texture->size()});
}

Ref<Picture> fromFrame(const std::string& name, const Frame& frame) {
    if (auto texture = Texture::fromFile(frame.file)) {
        Vec2 lowerLeft{frame.offset.x, frame.size.height - frame.offset.y - frame.area.height};
        return pictureOf(name, texture, frame.size, {lowerLeft, frame.area.size()}, frame.area);
    }
    warnOnce("missing sheet picture: %s", frame.file);
    return wholeOf(name, placeholder(), frame.size);
}

// Also of the sheet that nobody has to load.
const Frame* frameOf(const std::string& name) {
    constexpr const char* kAlways = "pictures.plist";
    if (!known().sheets.contains(kAlways) && Files::get().exists(kAlways)) Pictures::loadSheet(kAlways);
    auto found = known().frames.find(name);
    return found == known().frames.end() ? nullptr : &found->second;
}

Ref<Picture> load(const std::string& name) {
    if (name.empty()) return makeRef<Picture>();
    if (auto* frame = frameOf(name)) return fromFrame(name, *frame);
    auto texture = Texture::fromFile(name);
    if (!texture) {
        warnOnce("missing picture: %s", name);
        texture = placeholder();
    }
    return wholeOf(name, texture, texture->size());
}
}

Ref<Picture> Pictures::get(const std::string& name) {
    Ref<Picture> picture = known().pictures[name];
    if (!picture) known().pictures[name] = picture = load(name);  // a sheet that comes along clears its place
    return picture;
}

bool Pictures::exists(const std::string& name) {
    return frameOf(name) || (!name.empty() && Files::get().exists(name));
}

void Pictures::loadSheet(const std::string& path) {
    if (!known().sheets.insert(path).second) return;
    pugi::xml_document document;
    std::string text = Files::get().read(path);
    if (text.empty()) return;
    if (auto result = document.load_string(text.c_str()); !result)
        return logWarning("%s: %s at byte %d", path, result.description(), int(result.offset));
    for (auto sheet : document.children("sheet"))
        for (auto xml : sheet.children("frame")) {
            float area[4] = {}, size[2] = {}, offset[2] = {};
            readNumbers(xml.attribute("area").value(), area);
            readNumbers(xml.attribute("size").value(), size);
            readNumbers(xml.attribute("offset").value(), offset);
            std::string name = xml.attribute("name").value();
            known().frames[name] = {sheet.attribute("picture").value(),
                                    {area[0], area[1], area[2], area[3]},
                                    {size[0], size[1]},
                                    {offset[0], offset[1]}};
            known().pictures.erase(name);  // a frame goes before a file of that name
        }
}

void Pictures::forgetUnused() {
    for (auto& [name, picture] : known().pictures) {
        Weak<Picture> shown = picture;
        picture = nullptr;  // ends it, unless somebody else keeps it
        picture = shown.get();
    }
    std::erase_if(known().pictures, [](auto& entry) { return !entry.second; });
    Font::forgetPictures();
}

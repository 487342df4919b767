#include "engine/draw/picture.h"

#include <algorithm>
#include <cmath>
#include <pugixml.hpp>
#include <unordered_map>
#include <unordered_set>

#include "engine/base/log.h"
#include "engine/base/numbers.h"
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

// Where points of a picture with this content lie in its texture.
Affine toTexture(const Rect& content, const Rect& area, const Texture& texture) {
    float pixelX = 1.f / float(texture.width()), pixelY = 1.f / float(texture.height());
    float growX = area.width / content.width * pixelX, growY = -area.height / content.height * pixelY;
    return {
        growX, 0, 0, growY, area.x * pixelX - content.x * growX, area.maxY() * pixelY - content.y * growY};
}

Ref<Picture> whole(const std::string& name, Texture* texture, Size size) {
    auto picture = makeRef<Picture>();
    picture->name = name;
    picture->texture = texture;
    picture->size = size / Pictures::kDensity;
    picture->content = {{}, picture->size};
    Rect area(0, 0, float(texture->width()), float(texture->height()));
    picture->inTexture = toTexture(picture->content, area, *texture);
    return picture;
}

Ref<Picture> fromFrame(const std::string& name, const Frame& frame) {
    auto texture = Texture::fromFile(frame.file);
    if (!texture) {
        warnOnce("missing sheet picture: %s", frame.file);
        return whole(name, placeholder(), frame.size);
    }
    Vec2 lowerLeft{frame.offset.x, frame.size.height - frame.offset.y - frame.area.height};
    auto picture = makeRef<Picture>();
    picture->name = name;
    picture->texture = texture;
    picture->size = frame.size / Pictures::kDensity;
    picture->content = {lowerLeft / Pictures::kDensity, frame.area.size() / Pictures::kDensity};
    picture->inTexture = toTexture(picture->content, frame.area, frame.rotated, *texture);
    return picture;
}

Ref<Picture> load(const std::string& name) {
    if (name.empty()) return makeRef<Picture>();
    auto frame = known().frames.find(name);
    if (frame != known().frames.end()) return fromFrame(name, frame->second);
    auto texture = Texture::fromFile(name);
    if (!texture) {
        warnOnce("missing picture: %s", name);
        texture = placeholder();
    }
    return whole(name, texture, {float(texture->width()), float(texture->height())});
}
}

Ref<Picture> Pictures::get(const std::string& name) {
    Ref<Picture>& picture = known().pictures[name];
    if (!picture) picture = load(name);
    return picture;
}

bool Pictures::exists(const std::string& name) {
    return known().frames.contains(name) || (!name.empty() && Files::get().exists(name));
}

void Pictures::loadSheet(const std::string& path) {
    if (!known().sheets.insert(path).second) return;
    pugi::xml_document document;
    std::string text = Files::get().read(path);
    if (text.empty()) return;
    if (auto result = document.load_string(text.c_str()); !result)
        return logWarning("%s: %s at byte %d", path, result.description(), int(result.offset));
    auto sheet = document.child("sheet");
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
}

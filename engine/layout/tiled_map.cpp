#include "engine/layout/tiled_map.h"

#include <charconv>
#include <cstring>
#include <filesystem>
#include <pugixml.hpp>

#include "engine/base/log.h"
#include "engine/base/numbers.h"
#include "engine/draw/canvas.h"
#include "engine/services/files.h"

namespace {
using Xml = pugi::xml_node;

struct Tileset {
    uint32_t first;  // number of its first tile in the map
    Ref<Picture> picture;
    Size tile;  // in the map's pixels
    int columns;
    float margin, spacing, scale;  // scale: units of the picture a pixel

    Rect part(int index) const {
        float x = margin + float(index % columns) * (tile.width + spacing);
        float y = margin + float(index / columns) * (tile.height + spacing);
        return {x * scale, picture->size.height - (y + tile.height) * scale, tile.width * scale,
                tile.height * scale};
    }
};

std::string beside(const std::string& file, const char* other) {
    return (std::filesystem::path(file).parent_path() / other).lexically_normal().generic_string();
}

Tileset readTileset(std::string file, Xml xml) {
    auto first = uint32_t(xml.attribute("firstgid").as_uint(1));
    pugi::xml_document own;  // tilesets may have their own file
    if (auto source = xml.attribute("source")) {
        file = beside(file, source.value());
        own.load_string(Files::get().read(file).c_str());
        xml = own.child("tileset");
    }
    Xml image = xml.child("image");
    auto picture = Pictures::get(beside(file, image.attribute("source").value()));
    Size tile{std::max(1.f, xml.attribute("tilewidth").as_float()),
              std::max(1.f, xml.attribute("tileheight").as_float())};
    float width = image.attribute("width").as_float(tile.width);
    return {first,
            picture,
            tile,
            std::max(1, xml.attribute("columns").as_int(int(width / tile.width))),
            xml.attribute("margin").as_float(),
            xml.attribute("spacing").as_float(),
            picture->size.width / width};
}

class TileLayer : public Node {
public:
    void add(const Tileset& tileset, uint32_t tile, Vec2 corner) {
        Vec2 middle = corner + Vec2{tileset.tile.width, tileset.tile.height} / 2;
        _tiles.push_back({tileset.picture, tileset.part(int((tile & ~kTurns) - tileset.first)), tileset.tile,
                          Affine::translation(middle) * turned(tile)});
    }

    void draw(Canvas& canvas) override {
        for (auto& tile : _tiles) {
            canvas.enter(tile.place, {});
            canvas.part(*tile.picture, tile.part, {{-tile.size.width / 2, -tile.size.height / 2}, tile.size});
            canvas.leave();
        }
    }

    static constexpr uint32_t kMirrorX = 1u << 31, kMirrorY = 1u << 30, kSwapAxes = 1u << 29,
                              kTurns = 15u << 28;

private:
    struct Tile {
        Ref<Picture> picture;
        Rect part;
        Size size;
        Affine place;
    };

    static Affine turned(uint32_t tile) {
        Affine map;
        if (tile & kSwapAxes) map = {0, -1, -1, 0, 0, 0};
        if (tile & kMirrorX) map = Affine{-1, 0, 0, 1, 0, 0} * map;
        if (tile & kMirrorY) map = Affine{1, 0, 0, -1, 0, 0} * map;
        return map;
    }

    std::vector<Tile> _tiles;
};

std::vector<Vec2> readPoints(Xml xml) {  // "0,0 10,5.5"
    std::string text = xml.attribute("points").value();
    std::replace(text.begin(), text.end(), ',', ' ');
    std::vector<float> numbers(size_t(std::count(text.begin(), text.end(), ' ') + 1));
    numbers.resize(readNumbers(text, numbers));
    std::vector<Vec2> points;
    for (size_t i = 0; i + 1 < numbers.size(); i += 2) points.push_back({numbers[i], numbers[i + 1]});
    return points;
}

TiledMap::Object readObject(Xml xml, float mapHeight) {
    TiledMap::Object object;
    for (auto attribute : xml.attributes()) object.values[attribute.name()] = attribute.value();
    for (Xml property : xml.child("properties").children()) {
        auto value = property.attribute("value");
        object.values[property.attribute("name").value()] = value ? value.value() : property.text().get();
    }
    float height = xml.attribute("height").as_float();
    object.area = {xml.attribute("x").as_float(), mapHeight - xml.attribute("y").as_float() - height,
                   xml.attribute("width").as_float(), height};
    if (Xml line = xml.child("polyline")) object.polyline = readPoints(line);
    if (Xml shape = xml.child("polygon")) object.polygon = readPoints(shape);
    return object;
}

Node* readLayer(Xml xml, const std::vector<Tileset>& tilesets, Size cell) {
    auto* layer = make<TileLayer>();
    int columns = xml.attribute("width").as_int(), rows = xml.attribute("height").as_int();
    const char* text = xml.child("data").text().get();
    const char* end = text + std::strlen(text);
    for (int place = 0; text < end && place < int64_t(columns) * rows; ++place) {
        while (text < end && !std::isdigit(*text)) ++text;
        uint32_t tile = 0;
        text = std::from_chars(text, end, tile).ptr;
        const Tileset* from = nullptr;
        for (auto& tileset : tilesets)
            if (tileset.first <= (tile & ~TileLayer::kTurns)) from = &tileset;
        if (from)
            layer->add(
                *from, tile,
                {float(place % columns) * cell.width, float(rows - 1 - place / columns) * cell.height});
    }
    return layer;
}
}

bool TiledMap::init(const std::string& path) {
    pugi::xml_document document;
    std::string text = Files::get().read(path);
    Xml map = document.load_string(text.c_str()) ? document.child("map") : Xml();
    if (!map || std::string_view(map.attribute("orientation").value()) != "orthogonal") {
        logWarning("%s is no upright map", path);
        return false;
    }
    Size cell{map.attribute("tilewidth").as_float(), map.attribute("tileheight").as_float()};
    setSize(
        {cell.width * map.attribute("width").as_float(), cell.height * map.attribute("height").as_float()});

    std::vector<Tileset> tilesets;
    for (Xml xml : map.children("tileset")) tilesets.push_back(readTileset(path, xml));
    for (Xml xml : map.children("layer")) {
        if (std::string_view(xml.child("data").attribute("encoding").value()) != "csv") {
            logWarning("%s: layer \"%s\" is not in CSV", path, xml.attribute("name").value());
            return false;
        }
        Node* layer = readLayer(xml, tilesets, cell);
        layer->setName(xml.attribute("name").value());
        layer->setVisible(xml.attribute("visible").as_bool(true));
        layer->setOpacity(uint8_t(xml.attribute("opacity").as_float(1) * 255));
        addChild(layer);
    }
    for (Xml xml : map.children("objectgroup")) {
        auto& objects = _groups[xml.attribute("name").value()];
        for (Xml object : xml.children("object")) objects.push_back(readObject(object, size().height));
    }
    return true;
}

const std::vector<TiledMap::Object>* TiledMap::group(const std::string& name) const {
    auto found = _groups.find(name);
    return found == _groups.end() ? nullptr : &found->second;
}

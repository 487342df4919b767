// Pixels for the graphics chip. They are read when first asked for, and sent there when first drawn.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/base/object.h"

class Texture : public Object {
public:
    static Ref<Texture> fromFile(const std::string& path);  // shared; null when it can't be read
    static Ref<Texture> fromPixels(int width, int height, std::vector<uint8_t> rgba);  // not premultiplied
    ~Texture() override;

    int width() const { return _width; }
    int height() const { return _height; }
    void setRepeat(bool repeat) { _repeat = repeat; }  // beyond its edges; else the edge goes on
    void replace(int x, int y, int width, int height, const uint8_t* rgba);

private:
    friend class Canvas;
    unsigned bind();  // loads and uploads as needed

    std::string _file;
    int _width = 0, _height = 0;
    std::vector<uint8_t> _pixels;  // until they are on the chip
    unsigned _id = 0;
    bool _repeat = false, _changed = false;
};

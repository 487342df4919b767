// Pixels for the graphics chip. Only the size is read at first: the pixels follow when they are first drawn,
// leave when they were not drawn for long, and come back by themselves.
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
    Size size() const { return {float(_width), float(_height)}; }  // in pixels, too
    void setRepeat(bool repeat) { _repeat = repeat; }              // beyond its edges; else the edge goes on
    bool isRepeating() const { return _repeat; }
    void replace(int x, int y, int width, int height, const uint8_t* rgba);  // only of one made from pixels

    // Frees what was not drawn in the last so many frames and has a file to come back from.
    static void unloadUndrawn(unsigned frames);
    static void countFrame();

private:
    friend class Batch;
    friend class Canvas;
    void bind();  // for the next drawing; loads and uploads as needed
    void upload();
    void unload();
    void uploadChangedRows();

    std::string _file;
    int _width = 0, _height = 0;
    std::vector<uint8_t> _pixels;  // premultiplied; empty where the file has them
    int _changedFrom = 0, _changedTo = 0;
    unsigned _id = 0, _context = 0, _lastDrawn = 0;
    bool _repeat = false, _repeatSet = false;
};

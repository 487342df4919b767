// Pixels for the graphics chip. Of a file, only the size is read at first. Its pixels follow when they are
// first wanted: other threads unpack them, and the chip gets them in slices. They leave when they were not
// drawn for long, and come back by themselves.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/base/object.h"

class Texture : public Object {
public:
    static Ref<Texture> fromFile(const std::string& path);  // shared; null when it can't be read
    static Ref<Texture> fromPixels(int width, int height, std::vector<uint8_t> rgba);  // not premultiplied
    // White, and clear until replace() tells how opaque it is, with one byte a pixel. Its width is even.
    static Ref<Texture> white(int width, int height);
    Texture();
    ~Texture() override;

    int width() const { return _width; }
    int height() const { return _height; }
    Size size() const { return {float(_width), float(_height)}; }  // in pixels, too
    void setRepeat(bool repeat) { _repeat = repeat; }              // beyond its edges; else the edge goes on
    bool isRepeating() const { return _repeat; }
    void replace(int x, int y, int width, int height, const uint8_t* pixels);  // only of one without a file

    // For a drawing to come. True once the chip has it.
    bool prepare();
    static void receive();  // what has been unpacked, as much as fits into a frame

    // Frees what was not drawn in the last so many frames and has a file to come back from.
    static void unloadUndrawn(int frames);
    static void countFrame();
    static void sceneChanged();  // what only the old one showed will be freed

private:
    friend class Batch;
    friend class Canvas;
    struct Arrival;
    bool isThere() const;
    bool isUnpacked() const;
    bool sendSlice();
    void bind();  // for the next drawing; waits for what is still on its way
    void create();
    void upload();
    void unload();
    void uploadChangedRows();

    std::string _file;
    int _width = 0, _height = 0;
    std::vector<uint8_t> _pixels;  // premultiplied; empty where the file has them
    bool _isWhite = false;         // which takes two bytes a pixel instead of four
    int _changedFrom = 0, _changedTo = 0;
    unsigned _id = 0, _context = 0;
    int _lastDrawn = 0;  // or prepared
    bool _repeat = false, _repeatSet = false;
    std::unique_ptr<Arrival> _arrival;  // while it is on its way
};

// The pixels of a picture file, as the graphics chip wants them. Any thread may read one.
#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

struct SDL_Surface;

class Pixels {
public:
    struct Size {
        int width = 0, height = 0;
    };
    // Both take a path on the disk, and give nothing when there is no picture.
    static std::optional<Size> sizeOf(const std::string& path);  // reads no more than it must
    static Pixels read(const std::string& path);

    // The picture, and copies of it, each half as large as the one before: what is packed for large screens
    // stays smooth on small ones. Four bytes a pixel, premultiplied.
    struct Level {
        Size size;
        const uint8_t* data;
    };
    const std::vector<Level>& levels() const { return _levels; }

    // Where nothing is clear, two bytes a pixel will do: 5 bits of red, 6 of green, 5 of blue.
    void packOpaque();
    int bytesPerPixel() const { return _isPacked ? 2 : 4; }

    static void premultiply(uint8_t* rgba, size_t count);

private:
    void addSmaller();

    std::shared_ptr<SDL_Surface> _surface;  // holds the first level
    std::vector<uint8_t> _smaller;          // the others
    std::vector<Level> _levels;
    bool _isOpaque = false, _isPacked = false;
};

// The pixels of a picture file, as the graphics chip wants them. Any thread may read one.
#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>

struct SDL_Surface;

class Pixels {
public:
    struct Size {
        int width = 0, height = 0;
    };
    // Both take a path on the disk, and give nothing when there is no picture.
    static std::optional<Size> sizeOf(const std::string& path);  // reads no more than it must
    static Pixels read(const std::string& path);

    // For a drawing to come, other threads may read an asset ahead: it waits here until it is taken.
    static void begin(const std::string& asset);
    static bool isReady(const std::string& asset);
    static Pixels take(const std::string& asset);  // reads it now if nobody has begun

    const void* data() const;  // four bytes each, premultiplied; null for nothing
    Size size() const;

    static void premultiply(uint8_t* rgba, size_t count);

private:
    std::shared_ptr<SDL_Surface> _surface;
};

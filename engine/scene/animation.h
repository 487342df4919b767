// What a layout file says about movement: whole frames at 60 a second, keys, and named ranges. Read only, and
// shared by all timelines that play it.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/ease.h"
#include "engine/base/geometry.h"
#include "engine/base/object.h"

class Animation : public Object {
public:
    enum class Property : uint8_t { Position, Scale, Rotation, Opacity, Color, Visible, Picture, Shift };

    struct Key {
        int frame;
        Ease ease;       // how this key is reached from the one before
        float value[3];  // as many as the property has; colours from 0 to 255; for a picture its place in
                         // `pictures`
    };
    struct Track {
        std::string path;  // from the node that the timeline is attached to; empty for that node itself
        Property property;
        std::vector<Key> keys;  // by frame
    };
    struct Range {
        int from, to;
    };
    struct Event {
        int frame;
        std::string name;
    };

    int lastFrame = 0;
    std::map<std::string, Range, std::less<>> ranges;
    std::vector<Track> tracks;
    std::vector<Event> events;          // frames that mean something to the code
    std::vector<std::string> pictures;  // one for each picture key
};

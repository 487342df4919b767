// Icons burst out and fly to where they are counted. The node goes when all have arrived.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class cFlyObjEffect : public Node {
public:
    // Over all else on this screen; the copies show the picture.
    static cFlyObjEffect* create(Node* screen, const std::string& picture, float scale);

    std::function<Node*()> _createIcon;  // once for each copy

    // Points are in this node's space. `spread` lets the copies burst out before they fly.
    void generateNodes(int count, Vec2 start, Vec2 end, bool spread);   // on curves
    void generateNodes2(int count, Vec2 start, Vec2 end, bool spread);  // straight, in the end faster
    // Upwards and on curves; the callback runs in any case, when all have arrived.
    void generateNodesMana(int count, Vec2 start, Vec2 end, std::function<void()> callback);

private:
    struct Burst {
        float firstAngle;
        Ease ease;
        bool spread;
    };
    void fly(int count, Vec2 start, const Burst& burst, const std::function<Ref<Action>(Vec2)>& flightFrom);
};

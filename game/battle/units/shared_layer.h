// What all units of a field have, drawn together: the shadows below all bodies, the bars and grades above
// them. Nobody covers his neighbour's health, and the graphics chip gets them in few calls.
#pragma once

#include <vector>

#include "engine/scene/node.h"

class SharedLayer : public Node {
public:
    enum Kind { Shadows, Bars };
    static void addTo(Node& field);  // one of each kind, before its units come
    // The layer draws this part of a unit from now on; outside of the field it is drawn where it hangs.
    static void take(Kind kind, Node* part);

    explicit SharedLayer(Kind kind) : _kind(kind) {}
    void visit(Canvas& canvas) override;

private:
    class Place;
    static inline Weak<SharedLayer> s_latest[2];
    Kind _kind;
    // Of all shadows; of the bars that this frame has met, the hindmost first.
    std::vector<Weak<Place>> _places;
};

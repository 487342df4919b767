// The bars and grades of a field's units, drawn above all bodies: nobody covers his neighbour's health, and
// the graphics chip gets them together.
#pragma once

#include <vector>

#include "engine/scene/node.h"

class RaisedBars : public Node {
public:
    static void addTo(Node& field);
    // A node for what hangs on a unit and is drawn here; outside of the field it is drawn where it hangs.
    static Node* makePlace();

    void visit(Canvas& canvas) override;

private:
    class Place;
    static inline Weak<RaisedBars> s_latest;
    std::vector<Weak<Place>> _seen;  // in this frame
};

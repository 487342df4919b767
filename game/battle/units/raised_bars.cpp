#include "game/battle/units/raised_bars.h"

#include <utility>

#include "engine/draw/canvas.h"

class RaisedBars::Place : public Node {
public:
    void visit(Canvas& canvas) override {
        RaisedBars* bars = s_latest;
        if (bars && isBelow(*bars->parent()))
            bars->_seen.push_back(this);
        else
            Node::visit(canvas);
    }

    void drawFrom(const Node& field, Canvas& canvas) {
        int spaces = enter(field, *parent(), canvas);
        Node::visit(canvas);
        while (spaces-- > 0) canvas.leave();
    }

private:
    bool isBelow(const Node& field) const {
        const Node* above = parent();
        while (above && above != &field) above = above->parent();
        return above;
    }

    // All spaces between the field and the node.
    static int enter(const Node& field, const Node& node, Canvas& canvas) {
        if (&node == &field) return 0;
        int outer = enter(field, *node.parent(), canvas);
        Color tint = node.color();
        tint.a = node.opacity();
        canvas.enter(node.transform(), tint);
        return outer + 1;
    }
};

void RaisedBars::addTo(Node& field) {
    constexpr int kAboveUnits = 20000;  // below what flies high
    auto* bars = make<RaisedBars>();
    field.addChild(bars, kAboveUnits);
    s_latest = bars;
}

Node* RaisedBars::makePlace() {
    return make<Place>();
}

void RaisedBars::visit(Canvas& canvas) {
    for (auto& place : std::exchange(_seen, {}))
        if (place) place->drawFrom(*parent(), canvas);
}

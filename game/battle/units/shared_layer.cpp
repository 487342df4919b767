#include "game/battle/units/shared_layer.h"

#include <utility>

#include "engine/draw/canvas.h"

class SharedLayer::Place : public Node {
public:
    explicit Place(Kind kind) : _kind(kind) {}

    void visit(Canvas& canvas) override {
        SharedLayer* layer = s_latest[_kind];
        if (!layer || !isShownOn(*layer->parent())) return Node::visit(canvas);
        if (_kind == Bars) layer->_places.push_back(this);
    }

    void drawFrom(const Node& field, Canvas& canvas) {
        if (!isShownOn(field)) return;
        int spaces = enter(field, *parent(), canvas);
        Node::visit(canvas);
        while (spaces-- > 0) canvas.leave();
    }

private:
    bool isShownOn(const Node& field) const {
        const Node* above = parent();
        while (above && above != &field && above->isVisible()) above = above->parent();
        return above == &field;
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

    Kind _kind;
};

void SharedLayer::addTo(Node& field) {
    constexpr int kBelowUnits = 5000, kAboveUnits = 20000;  // and below what flies high
    for (auto [kind, z] : {std::pair{Shadows, kBelowUnits}, {Bars, kAboveUnits}}) {
        auto* layer = make<SharedLayer>(kind);
        field.addChild(layer, z);
        s_latest[kind] = layer;
    }
}

void SharedLayer::take(Kind kind, Node* part) {
    auto* place = make<Place>(kind);
    part->parent()->addChild(place, kind == Shadows ? -1 : 0);
    place->addChild(part);
    if (kind == Shadows && s_latest[kind]) s_latest[kind]->_places.push_back(place);
}

void SharedLayer::visit(Canvas& canvas) {
    std::erase(_places, nullptr);  // who has fallen
    for (auto& place : _places) place->drawFrom(*parent(), canvas);
    if (_kind == Bars) _places.clear();
}

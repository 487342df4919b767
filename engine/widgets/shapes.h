// Nodes that draw without a layout's help.
#pragma once

#include <vector>

#include "engine/draw/canvas.h"
#include "engine/scene/node.h"

// Lines, rectangles and circles in plain colours.
class DrawNode : public Node {
public:
    void line(Vec2 from, Vec2 to, Color color, float width = 1);
    void rect(const Rect& area, Color color, float width = 1);
    void polygon(const std::vector<Vec2>& points, Color color, float width = 1, bool closed = true);
    void circle(Vec2 center, float radius, Color color, float width = 1);
    void fillCircle(Vec2 center, float radius, Color color);
    void clear() { _corners.clear(); }

    void draw(Canvas& canvas) override;

protected:
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    void addQuad(const Vec2 (&corners)[4], Color color);
    std::vector<Vertex> _corners;
};

// One colour over its whole size; as large as the visible screen unless told otherwise.
class ColorLayer : public Node {
public:
    explicit ColorLayer(Color color = {0, 0, 0, 255});
    void draw(Canvas& canvas) override;

protected:
    Ref<Node> newOfSameKind() const override;
};

// Shows its children only where the stencil node draws something.
class ClipNode : public Node {
public:
    Node* stencil() const { return _stencil; }
    void setStencil(Node* stencil) { _stencil = stencil; }
    void setInverted(bool inverted) { _inverted = inverted; }

    void visit(Canvas& canvas) override;

protected:
    Ref<Node> newOfSameKind() const override;
    void copyFrom(const Node& other) override;

private:
    Ref<Node> _stencil;
    bool _inverted = false;
};

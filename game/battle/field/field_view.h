// The battlefield as a place: its layers, its points, and what flashes up on it. Effects remove themselves.
#pragma once

#include <string>

#include "engine/scene/node.h"

class cNodeAction;

class FieldView : public Component {
public:
    // --- Layers of the field, from the ground up
    void addToForegroundView(Node* node, int z = 0);
    void addGameObject(Node* node);         // gets update(dt) in battle time
    void addToGameView(Node* node, int z);  // z of layers.h
    void addToEffectView(Node* node);       // above them all
    void addToDebugView(Node* node);
    void removeFromGameView(Node* node);
    Node* getLayerGame() const { return _layerGame; }
    Node* getNodeUI() const { return _nodeUI; }  // the whole screen of the battle

    // --- Points. Units, attacks and effects count from the field's lower left.
    Vec2 convertToGameSpace(Vec2 world) const;
    Vec2 convertToWorldSpace(Vec2 point) const;
    Vec2 convertToGrid(Vec2 point) const;  // whole cells of 20
    bool isInGameView(Vec2 point) const { return _rectGame.contains(point); }
    Vec2 checkOutSide(Vec2 point) const;  // moved onto the field; it has no end on the right
    Vec2 moveInside(Vec2 point) const;    // nor beyond that end
    Vec2 getPosRandom() const;
    Vec2 getPosCenterMap() const { return {_rectGame.maxX() / 2, _rectGame.maxY() / 2}; }
    Vec2 getPosAppear(bool right) const;
    Rect _rectGame;

    // --- Effects: layouts that play once and go
    cNodeAction* addEffect(Vec2 position, const std::string& layout, float scale);
    cNodeAction* addEffectForeground(Vec2 position, const std::string& layout, float scale);
    cNodeAction* addEffectOrder(Vec2 position, const std::string& layout, float scale);    // among the units
    Node* createEffect(Vec2 position, const std::string& layout, float scale);             // for you to add
    cNodeAction* addQuakeEffect(Vec2 position, const std::string& layout, float seconds);  // stays so long
    void showEffectDamage(int value, Vec2 position);
    void showWarning(Vec2 position);  // a sign at the screen's edge: they come from there
    void makeShake(float duration, float speedX, float speed, float magnitude);  // unless one still goes on

protected:
    void buildLayers();

    Weak<Node> _layerGame, _nodeUI;
    Weak<Node> _layerItemEffect, _layerObjects, _layerForeground, _layerEffect, _layerDebug;
};

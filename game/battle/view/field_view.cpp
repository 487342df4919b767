#include "game/battle/view/field_view.h"

// TODO: these are still empty.
void FieldView::addGameObject(Node*) {}
void FieldView::addToGameView(Node*, int) {}
void FieldView::addToEffectView(Node*) {}
void FieldView::addToDebugView(Node*) {}
void FieldView::removeFromGameView(Node*) {}
Vec2 FieldView::convertToGameSpace(Vec2) const {
    return {};
}
Vec2 FieldView::convertToWorldSpace(Vec2) const {
    return {};
}
Vec2 FieldView::convertToGrid(Vec2) const {
    return {};
}
Vec2 FieldView::checkOutSide(Vec2) const {
    return {};
}
Vec2 FieldView::getPosRandom() const {
    return {};
}
Vec2 FieldView::getPosAppear(bool) const {
    return {};
}
cNodeAction* FieldView::addEffect(Vec2, const std::string&, float) {
    return {};
}
cNodeAction* FieldView::addEffectForeground(Vec2, const std::string&, float) {
    return {};
}
cNodeAction* FieldView::addEffectOrder(Vec2, const std::string&, float) {
    return {};
}
Node* FieldView::createEffect(Vec2, const std::string&, float) {
    return {};
}
cNodeAction* FieldView::addQuakeEffect(Vec2, const std::string&, float) {
    return {};
}
void FieldView::showEffectDamage(int, Vec2) {}
void FieldView::showWarning(Vec2) {}
void FieldView::makeShake(float, float, float, float) {}
void FieldView::buildLayers() {}

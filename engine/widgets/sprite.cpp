#include "engine/widgets/sprite.h"

Sprite* Sprite::create(const std::string& picture) {
    auto* sprite = make<Sprite>();
    sprite->setPicture(picture);
    return sprite;
}

Sprite::Sprite() {
    setAnchor({0.5f, 0.5f});
}

void Sprite::setPicture(const std::string& name) {
    _picture = Pictures::get(name);
    _part = {{}, _picture->size};
    if (!name.empty()) setSize(_picture->size);
}

const std::string& Sprite::picture() const {
    return _picture ? _picture->name : Node::picture();
}

void Sprite::setPictureRect(const Rect& part, bool repeat) {
    if (!_picture) return;
    _part = part;
    _part.y = _picture->size.height - part.maxY();
    if (repeat && _picture->texture) _picture->texture->setRepeat(true);
    setSize(part.size());
}

void Sprite::draw(Canvas& canvas) {
    if (!_picture) return;
    canvas.setBlend(_blend);
    canvas.part(*_picture, _part, {{}, size()});
}

Ref<Node> Sprite::newOfSameKind() const {
    return makeRef<Sprite>();
}

void Sprite::copyFrom(const Node& other) {
    Node::copyFrom(other);
    auto& sprite = static_cast<const Sprite&>(other);
    _picture = sprite._picture;
    _part = sprite._part;
    _blend = sprite._blend;
}

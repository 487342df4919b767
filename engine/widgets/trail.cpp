#include "engine/widgets/trail.h"

#include <array>

bool Trail::init(const std::string& picture, float seconds, float width) {
    _picture = Pictures::get(picture);
    _seconds = seconds;
    _width = width;
    setUpdating(true);
    return true;
}

void Trail::follow(Node* node) {
    _followed = node;
    _following = node;
}

void Trail::update(float seconds) {
    Node::update(seconds);
    if (Node* followed = _followed; followed && parent())
        setPosition(parent()->toNode(followed->worldPosition()));
    for (auto& point : _points) point.age += seconds;
    while (!_points.empty() && _points.back().age >= _seconds) _points.pop_back();
    if (_following && !_followed) {
        if (_points.empty()) removeFromParent();
        return;
    }
    if (!_points.empty() && _points.front().place == position())
        _points.front().age = 0;
    else
        _points.push_front({position(), 0});
}

void Trail::draw(Canvas& canvas) {
    if (_points.size() < 2 || !_picture->texture) return;
    static std::vector<Vertex> corners;
    corners.clear();
    Affine fromParent = transform().inverse();
    std::array<Vertex, 2> before;
    for (size_t i = 0; i < _points.size(); ++i) {
        auto& point = _points[i];
        float left = 1 - point.age / _seconds;
        Vec2 along = _points[i ? i - 1 : 0].place - _points[std::min(i + 1, _points.size() - 1)].place;
        Vec2 aside = Vec2{-along.y, along.x}.normalized() * (_width / 2 * left);
        Color color{255, 255, 255, uint8_t(255 * (_fade.end + (_fade.start - _fade.end) * left))};
        Size picture = _picture->size;
        std::array now{
            Vertex{fromParent(point.place + aside),
                   _picture->inTexture({picture.width * left, picture.height}), color},
            Vertex{fromParent(point.place - aside), _picture->inTexture({picture.width * left, 0}), color}};
        if (i) corners.insert(corners.end(), {before[0], before[1], now[0], now[0], before[1], now[1]});
        before = now;
    }
    canvas.setBlend(_blend);
    canvas.triangles(_picture->texture, corners);
}

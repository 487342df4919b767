#include "game/battle/attacks/storm_efx.h"

#include <algorithm>
#include <cmath>

#include "engine/base/chance.h"
#include "game/battle/units/hero.h"

static constexpr size_t kMostPoints = 20;
static constexpr float kPiecesPerTick = 1.3f, kFadePerSecond = 350;

StormEfx* StormEfx::create(const std::string& imagePath, int rows, int cols) {
    return make<StormEfx>(imagePath, rows, cols);
}

bool StormEfx::init(const std::string& imagePath, int rows, int cols) {
    _picture = Pictures::get(imagePath);
    _rows = rows;
    _cols = cols;
    setUpdating(true);
    return rows > 0 && cols > 0;
}

void StormEfx::initStorm(Vec2 from, Vec2 to, float jitter, float segmentLength, int period,
                         float stopDistance) {
    _from = from;
    _to = to;
    _jitter = std::clamp(jitter, 0.5f, 2.f);
    _segmentLength = segmentLength;
    _period = period;
    _stopDistance = stopDistance;
    _countdown = 0;
    _progress = 0;
}

void StormEfx::setUnits(cHero* source, cHero* target) {
    _source = source;
    _target = target;
}

// --- Shape

static void follow(Node* unit, Vec2& place) {
    if (auto* hero = static_cast<cHero*>(unit); hero && !hero->isDestroy()) place = hero->getCenterPos();
}

void StormEfx::generateRandomStorm() {
    follow(_source, _from);
    follow(_target, _to);
    auto bend = [this] { return _jitter * (2 * Chance::unit() - 1); };
    _points.clear();
    for (Vec2 at = _from; _points.size() < kMostPoints;) {
        _points.push_back(at);
        Vec2 way = _to - at;
        way.y += bend() * way.x;
        way.x += bend() * way.y;
        if (way.length() <= _stopDistance) break;
        at += way.normalized() * _segmentLength;
    }
    if (_points.size() < kMostPoints) _points.push_back(_to);
}

void StormEfx::flicker() {
    if (_state == State::Growing) return;
    _state = State::Growing;
    if (--_countdown > 0) return;
    _countdown = _period;
    generateRandomStorm();
}

// --- Life

void StormEfx::update(float seconds) {
    Node::update(seconds);
    if (_life >= 0 || _life == kEndless) {
        flicker();
        if (_life != kEndless) _life -= seconds;
    } else if (_state == State::Complete && _opacity <= 0) {
        return removeFromParent();
    }
    float pieces = float(_points.size());
    if (_progress < pieces) _progress += kPiecesPerTick;
    if (_state == State::Growing) {
        if (_points.empty() || _progress < pieces - 1) return;
        _state = State::Complete;
        if (auto callback = std::exchange(_callback, nullptr)) callback(static_cast<cHero*>(_target.get()));
    }
    _opacity = std::max(0.f, _opacity - kFadePerSecond * seconds);
}

void StormEfx::draw(Canvas& canvas) {
    int frames = _rows * _cols;
    if (frames < 3 || _points.empty()) return;
    Size frame{_picture->size.width / float(_cols), _picture->size.height / float(_rows)};
    size_t pieces = size_t(std::min(_progress, float(_points.size() - 1)));
    for (size_t i = 0; i < pieces; ++i) {
        int chosen = int(Chance::unit() * float(frames - 1));
        Rect part{float(chosen % _cols) * frame.width, float(_rows - 1 - chosen / _cols) * frame.height,
                  frame.width, frame.height};
        // The frame stands upright: its y axis becomes the way, its x axis stays at a right angle to it.
        Vec2 way = _points[i + 1] - _points[i], along = way.normalized();
        Vec2 middle = (_points[i] + _points[i + 1]) / 2;
        canvas.enter({along.y, -along.x, along.x, along.y, middle.x, middle.y},
                     {255, 255, 255, uint8_t(_opacity)});
        float width = frame.width * _widthScale;
        canvas.part(*_picture, part, {-width / 2, -way.length() / 2, width, way.length()});
        canvas.leave();
    }
}

// A lightning bolt between two places or units. It grows, says once that it has arrived, flickers, fades and
// goes.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/draw/canvas.h"
#include "engine/scene/node.h"

class cHero;

class StormEfx : public Node {
public:
    // The picture holds rows x cols frames; each piece of the bolt is one of them, stretched.
    static StormEfx* create(const std::string& imagePath, int rows, int cols);
    bool init(const std::string& imagePath, int rows, int cols);

    // `period`: ticks between two shapes. `stopDistance`: how near to its end the bolt jumps there.
    void initStorm(Vec2 from, Vec2 to, float jitter, float segmentLength, int period, float stopDistance);
    void setUnits(cHero* source, cHero* target);  // whom its ends follow while they live
    static constexpr float kEndless = -999;
    float _life = 2;  // seconds
    float _widthScale = 1;
    std::function<void(cHero*)> _callback;  // the bolt has arrived; null when the target is gone

    void generateRandomStorm();
    const std::vector<Vec2>& points() const { return _points; }

    void update(float seconds) override;
    void draw(Canvas& canvas) override;

private:
    enum class State { New, Growing, Complete };
    void flicker();

    Ref<Picture> _picture;
    int _rows = 1, _cols = 1;
    Weak<Node> _source, _target;
    Vec2 _from, _to;
    float _jitter = 1, _segmentLength = 0, _stopDistance = 0;
    int _period = 1, _countdown = 1;

    State _state = State::New;
    std::vector<Vec2> _points;
    float _progress = 0;  // pieces shown
    float _opacity = 255;
};

#include "engine/base/ease.h"

#include <cmath>
#include <iterator>
#include <numbers>
#include <utility>

namespace {
enum class Side { In, Out, InOut };

// Every family is written as its "in" half; the other two are that half turned round.
template <class Half>
float sided(Side side, float t, Half in) {
    switch (side) {
        case Side::In:
            return in(t);
        case Side::Out:
            return 1 - in(1 - t);
        case Side::InOut:
            return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
    }
    return t;
}

float bounceOut(float t) {
    constexpr float k = 7.5625f;
    if (t < 1 / 2.75f) return k * t * t;
    if (t < 2 / 2.75f) return t -= 1.5f / 2.75f, k * t * t + 0.75f;
    if (t < 2.5f / 2.75f) return t -= 2.25f / 2.75f, k * t * t + 0.9375f;
    return t -= 2.625f / 2.75f, k * t * t + 0.984375f;
}

constexpr std::pair<std::string_view, Ease> kNames[] = {
    {"linear", Ease::Linear},     {"hold", Ease::Hold},           {"smooth", Ease::Smooth},
    {"sineIn", Ease::SineIn},     {"sineOut", Ease::SineOut},     {"sineInOut", Ease::SineInOut},
    {"quadIn", Ease::QuadIn},     {"quadOut", Ease::QuadOut},     {"quadInOut", Ease::QuadInOut},
    {"cubicIn", Ease::CubicIn},   {"cubicOut", Ease::CubicOut},   {"cubicInOut", Ease::CubicInOut},
    {"quartIn", Ease::QuartIn},   {"quartOut", Ease::QuartOut},   {"quartInOut", Ease::QuartInOut},
    {"quintIn", Ease::QuintIn},   {"quintOut", Ease::QuintOut},   {"quintInOut", Ease::QuintInOut},
    {"backIn", Ease::BackIn},     {"backOut", Ease::BackOut},     {"backInOut", Ease::BackInOut},
    {"bounceIn", Ease::BounceIn}, {"bounceOut", Ease::BounceOut}, {"bounceInOut", Ease::BounceInOut},
};
}

float eased(Ease ease, float t) {
    if (ease == Ease::Linear || t <= 0 || t >= 1) return t;
    if (ease == Ease::Hold) return 0;
    if (ease == Ease::Smooth) return t * t * (3 - 2 * t);
    int index = int(ease) - int(Ease::SineIn);
    Side side = Side(index % 3);
    switch (index / 3) {
        case 0:
            return sided(side, t, [](float x) { return 1 - std::cos(x * std::numbers::pi_v<float> / 2); });
        case 1:
            return sided(side, t, [](float x) { return x * x; });
        case 2:
            return sided(side, t, [](float x) { return x * x * x; });
        case 3:
            return sided(side, t, [](float x) { return x * x * x * x; });
        case 4:
            return sided(side, t, [](float x) { return x * x * x * x * x; });
        case 5:
            return sided(side, t, [](float x) { return x * x * (2.7f * x - 1.7f); });
        default:
            return sided(side, t, [](float x) { return 1 - bounceOut(1 - x); });
    }
}

std::optional<Ease> easeByName(std::string_view name) {
    for (auto [text, ease] : kNames)
        if (text == name) return ease;
    return {};
}

#include "game/ui/shake.h"

#include <algorithm>
#include <array>

#include "engine/base/chance.h"
#include "engine/scene/node.h"

Shake::Shake(float duration, float speed, float magnitude)
    : IntervalAction(duration), _speedX(speed), _speedY(speed), _magnitude(magnitude) {}

void Shake::start(Node* target) {
    IntervalAction::start(target);
    _seed = Chance::unit() * 2000 - 1000;
}

void Shake::stop() {
    if (target()) target()->setExtraTransform({});
    IntervalAction::stop();
}

void Shake::update(float t) {
    if (isDone()) return target()->setExtraTransform({});
    float strength = _magnitude * (t < 0.5f ? 1 : 1 - std::min(2 * t - 1, 1.f));
    float x = _seed + _speedX * t, y = _seed + 1000 + _speedY * t;
    target()->setExtraTransform(Affine::translation({noise(x, y) * strength, noise(y, x) * strength}));
}

Ref<Action> Shake::copy() const {
    auto copied = makeRef<Shake>(float(duration()), _speedY, _magnitude);
    copied->_speedX = _speedX;
    return copied;
}

// --- Noise

static constexpr std::array<uint8_t, 256> kPermutation{
    151, 160, 137, 91,  90,  15,  131, 13,  201, 95,  96,  53,  194, 233, 7,   225, 140, 36,  103, 30,
    69,  142, 8,   99,  37,  240, 21,  10,  23,  190, 6,   148, 247, 120, 234, 75,  0,   26,  197, 62,
    94,  252, 219, 203, 117, 35,  11,  32,  57,  177, 33,  88,  237, 149, 56,  87,  174, 20,  125, 136,
    171, 168, 68,  175, 74,  165, 71,  134, 139, 48,  27,  166, 77,  146, 158, 231, 83,  111, 229, 122,
    60,  211, 133, 230, 220, 105, 92,  41,  55,  46,  245, 40,  244, 102, 143, 54,  65,  25,  63,  161,
    1,   216, 80,  73,  209, 76,  132, 187, 208, 89,  18,  169, 200, 196, 135, 130, 116, 188, 159, 86,
    164, 100, 109, 198, 173, 186, 3,   64,  52,  217, 226, 250, 124, 123, 5,   202, 38,  147, 118, 126,
    255, 82,  85,  212, 207, 206, 59,  227, 47,  16,  58,  17,  182, 189, 28,  42,  223, 183, 170, 213,
    119, 248, 152, 2,   44,  154, 163, 70,  221, 153, 101, 155, 167, 43,  172, 9,   129, 22,  39,  253,
    19,  98,  108, 110, 79,  113, 224, 232, 178, 185, 112, 104, 218, 246, 97,  228, 251, 34,  242, 193,
    238, 210, 144, 12,  191, 179, 162, 241, 81,  51,  145, 235, 249, 14,  239, 107, 49,  192, 214, 31,
    181, 199, 106, 157, 184, 84,  204, 176, 115, 121, 50,  45,  127, 4,   150, 254, 138, 236, 205, 93,
    222, 114, 67,  29,  24,  72,  243, 141, 128, 195, 78,  66,  215, 61,  156, 180};
static constexpr Vec2 kGradients[] = {{1, 1}, {-1, 1}, {1, -1}, {-1, -1}, {1, 0}, {-1, 0},
                                      {1, 0}, {-1, 0}, {0, 1},  {0, -1},  {0, 1}, {0, -1}};

static int permuted(int index) {
    return kPermutation[size_t(index & 255)];
}

static int floorOf(float x) {
    return x > 0 ? int(x) : int(x) - 1;
}

static float cornerNoise(int i, int j, Vec2 way) {
    float near = 0.5f - way.x * way.x - way.y * way.y;
    if (near < 0) return 0;
    Vec2 gradient = kGradients[permuted(i + permuted(j)) % 12];
    return near * near * near * near * (gradient.x * way.x + gradient.y * way.y);
}

float Shake::noise(float x, float y) {
    constexpr float kSkew = 0.3660254f, kUnskew = 0.21132487f;
    float skew = (x + y) * kSkew;
    int i = floorOf(x + skew), j = floorOf(y + skew);
    float unskew = float(i + j) * kUnskew;
    Vec2 way{x - (float(i) - unskew), y - (float(j) - unskew)};  // from the triangle's first corner
    int di = way.x > way.y, dj = 1 - di;
    Vec2 second = way - Vec2{float(di), float(dj)} + Vec2{kUnskew, kUnskew};
    Vec2 third = way - Vec2{1, 1} + Vec2{kUnskew, kUnskew} * 2;
    return 70 *
           (cornerNoise(i, j, way) + cornerNoise(i + di, j + dj, second) + cornerNoise(i + 1, j + 1, third));
}

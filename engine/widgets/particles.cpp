#include "engine/widgets/particles.h"

#include <algorithm>
#include <map>
#include <numbers>
#include <optional>
#include <pugixml.hpp>

#include "engine/base/chance.h"
#include "engine/base/log.h"
#include "engine/base/numbers.h"
#include "engine/services/files.h"

namespace {
constexpr float kRadian = std::numbers::pi_v<float> / 180;

struct Spread {
    float middle, off;
    float draw() const { return middle + off * (Chance::unit() * 2 - 1); }
};

Spread spread(pugi::xml_node xml, const char* name) {
    float numbers[2] = {};
    readNumbers(xml.attribute(name).value(), numbers);
    return {numbers[0], numbers[1]};
}

Vec2 point(pugi::xml_node xml, const char* name) {
    auto [x, y] = spread(xml, name);
    return {x, y};
}

Color mixed(Color from, Color to, float t) {
    auto part = [t](uint8_t a, uint8_t b) { return uint8_t(std::lround(a + (b - a) * t)); };
    return {part(from.r, to.r), part(from.g, to.g), part(from.b, to.b), part(from.a, to.a)};
}
}

struct Particles::Settings {
    std::string picture;
    Blend blend;
    float seconds, rate;
    size_t most;
    Spread life, angle, speed, size, endSize, turn, spin;
    Vec2 gravity, area;
    Color color, endColor;

    static const Settings* get(const std::string& path);  // read once; null when it can't be
    static std::optional<Settings> read(const std::string& path);
};

struct Particles::Particle {
    Affine born;  // the emitter's place at that time
    Vec2 place, velocity;
    float size, endSize, turn, spin, life, age = 0;
};

const Particles::Settings* Particles::Settings::get(const std::string& path) {
    static std::map<std::string, std::optional<Settings>> known;
    auto [entry, isNew] = known.try_emplace(path);
    if (isNew) entry->second = read(path);
    return entry->second ? &*entry->second : nullptr;
}

std::optional<Particles::Settings> Particles::Settings::read(const std::string& path) {
    pugi::xml_document document;
    auto result = document.load_string(Files::get().read(path).c_str());
    auto xml = document.child("particles");
    if (!xml) {
        logWarning("%s: no particles: %s", path, result.description());
        return {};
    }
    auto color = [&](const char* name) { return Color::fromHex(xml.attribute(name).as_string("#FFFFFF")); };
    return Settings{
        .picture = xml.attribute("picture").value(),
        .blend =
            xml.attribute("blend").value() == std::string_view("additive") ? Blend::Additive : Blend::Normal,
        .seconds = xml.attribute("seconds").as_float(-1),
        .rate = spread(xml, "rate").middle,
        .most = size_t(xml.attribute("most").as_uint(100)),
        .life = spread(xml, "life"),
        .angle = spread(xml, "angle"),
        .speed = spread(xml, "speed"),
        .size = spread(xml, "size"),
        .endSize = spread(xml, "endSize"),
        .turn = spread(xml, "turn"),
        .spin = spread(xml, "spin"),
        .gravity = point(xml, "gravity"),
        .area = point(xml, "area"),
        .color = color("color"),
        .endColor = color("endColor"),
    };
}

Particles::Particles() = default;
Particles::~Particles() = default;

bool Particles::init(const std::string& path) {
    _settings = Settings::get(path);
    if (!_settings) return false;
    _picture = Pictures::get(_settings->picture);
    _angle = _settings->angle.middle;
    setUpdating(true);
    start();
    return true;
}

void Particles::start() {
    _emitting = _settings;
    _age = _toEmit = 0;
}

void Particles::stop() {
    _emitting = false;
}

bool Particles::isActive() const {
    return _emitting || !_flying.empty();
}

void Particles::setAngle(float degrees) {
    _angle = degrees;
}

Affine Particles::toSpace() const {
    if (_space == Space::Node) return {};
    return _space == Space::World ? worldTransform() : transform();
}

void Particles::update(float seconds) {
    Node::update(seconds);
    for (auto& particle : _flying) {
        particle.age += seconds;
        particle.velocity += _settings->gravity * seconds;
        particle.place += particle.velocity * seconds;
        particle.turn += particle.spin * seconds;
    }
    std::erase_if(_flying, [](auto& particle) { return particle.age >= particle.life; });
    if (_emitting) {
        for (_toEmit += _settings->rate * seconds; _toEmit >= 1; --_toEmit) emit();
        _age += seconds;
        if (_settings->seconds >= 0 && _age >= _settings->seconds) stop();
    }
    if (_autoRemove && !isActive()) removeFromParent();
}

void Particles::emit() {
    if (_flying.size() >= _settings->most) return;
    const Settings& s = *_settings;
    float angle = Spread{_angle, s.angle.off}.draw() * kRadian, speed = s.speed.draw();
    _flying.push_back({
        .born = toSpace(),
        .place = {Spread{0, s.area.x / 2}.draw(), Spread{0, s.area.y / 2}.draw()},
        .velocity = {std::cos(angle) * speed, std::sin(angle) * speed},
        .size = s.size.draw(),
        .endSize = s.endSize.draw(),
        .turn = s.turn.draw(),
        .spin = s.spin.draw(),
        .life = std::max(0.001f, s.life.draw()),
    });
}

void Particles::draw(Canvas& canvas) {
    if (_flying.empty() || !_picture->texture) return;
    static std::vector<Vertex> corners;
    corners.clear();
    Affine fromSpace = toSpace().inverse();
    Size whole = _picture->size;
    Rect shown = _picture->content;
    for (auto& particle : _flying) {
        float t = particle.age / particle.life;
        float scale = std::max(0.0f, particle.size + (particle.endSize - particle.size) * t) / whole.width;
        float cos = std::cos(particle.turn * kRadian) * scale,
              sin = std::sin(particle.turn * kRadian) * scale;
        Affine map = fromSpace * particle.born *
                     Affine{cos, -sin, sin, cos, particle.place.x, particle.place.y} *
                     Affine::translation({-whole.width / 2, -whole.height / 2});
        Color color = mixed(_settings->color, _settings->endColor, t);
        Vec2 places[]{
            shown.origin(), {shown.maxX(), shown.y}, {shown.x, shown.maxY()}, {shown.maxX(), shown.maxY()}};
        for (int corner : {0, 1, 2, 2, 1, 3})
            corners.push_back({map(places[corner]), _picture->inTexture(places[corner]), color});
    }
    canvas.setBlend(_settings->blend);
    canvas.triangles(_picture->texture, corners);
}

Ref<Node> Particles::newOfSameKind() const {
    return makeRef<Particles>();
}

void Particles::copyFrom(const Node& other) {
    Node::copyFrom(other);
    auto& particles = static_cast<const Particles&>(other);
    _settings = particles._settings;
    _picture = particles._picture;
    _space = particles._space;
    _angle = particles._angle;
    _emitting = particles._emitting;
    _autoRemove = particles._autoRemove;
    setUpdating(_settings);
}

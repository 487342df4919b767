#include "engine/scene/timeline.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/heartbeat.h"
#include "engine/scene/node_extras.h"

Timeline::Timeline(Ref<const Animation> animation) : _animation(std::move(animation)) {}
Timeline::~Timeline() = default;

static Node* below(Node* node, std::string_view path) {
    while (node && !path.empty()) {
        size_t end = std::min(path.find('/'), path.size());
        node = node->child(path.substr(0, end));
        path.remove_prefix(std::min(end + 1, path.size()));
    }
    return node;
}

void Timeline::attachTo(Node* node) {
    Ref<Timeline> alive(this);
    if (Node* before = _node) std::erase(before->extras().timelines, Ref<Timeline>(this));
    _node = node;
    _bound.clear();
    if (!node) return pause();
    for (auto& track : _animation->tracks) {
        Node* target = below(node, track.path);
        if (!target) continue;
        auto bound =
            std::find_if(_bound.begin(), _bound.end(), [&](auto& b) { return b.node.get() == target; });
        if (bound == _bound.end()) bound = _bound.insert(bound, {target, {}});
        bound->tracks.push_back({&track});
    }
    node->extras().timelines.push_back(this);
    Heartbeat::watch(*node);
}

Node* Timeline::node() const {
    return _node;
}

// --- Playing

void Timeline::begin(int from, int to, double current, bool loop) {
    ++_plays;
    _since = Heartbeat::round();
    _range.clear();
    _lastFrame = nullptr;
    _from = from;
    _to = std::max(from, to);
    _frame = current;
    _loop = loop;
    _playing = _fresh = true;
    _ended = false;
    _heldTicks = loop && _plays > 1 ? _loopDelay : 0;
    apply();
}

void Timeline::play(std::string_view range, bool loop) {
    auto found = _animation->ranges.find(range);
    if (found != _animation->ranges.end()) {
        begin(found->second.from, found->second.to, found->second.from, loop);
        _range = range;
    } else if (!loop) {
        if (auto end = _ends.find(range); end != _ends.end() && end->second) Callback(end->second)();
    }
}

void Timeline::playFrom(int frame, bool loop) {
    begin(frame, _animation->lastFrame, frame, loop);
}

void Timeline::playFrames(int from, int to, int current, bool loop) {
    begin(from, to, std::clamp(current, from, std::max(from, to)), loop);
}

void Timeline::showFrame(int frame) {
    begin(frame, frame, frame, false);
    _playing = false;
}

void Timeline::pause() {
    _playing = false;
}
void Timeline::resume() {
    _playing = !_ended;
}

void Timeline::stop() {
    _playing = false;
    _frame = _from;
    _fresh = true;
    _ended = false;
}

bool Timeline::isPlaying() const {
    return _playing;
}

void Timeline::step(double seconds) {
    if (!_playing || _speed == 0 || _since == Heartbeat::round()) return;
    double before = _frame;
    bool fresh = std::exchange(_fresh, false);
    if (!fresh) _frame += seconds * 60 * _speed;
    // A hair short of a whole frame is that frame.
    if (double whole = std::round(_frame); std::abs(_frame - whole) < 1e-3) _frame = whole;
    uint32_t play = _plays;
    int next = fresh ? int(before) : int(before) + 1;

    // The last frame of a loop is its first: after it comes the second.
    while (_loop && _frame > _to && _to > _from) {
        if (!fireFrames(next, _to)) return;
        next = _from;
        _frame -= _to - _from;
    }
    bool over = _frame >= _to && !_loop;
    _frame = std::min(_frame, double(_to));
    apply();
    if (!fireFrames(next, int(_frame)) || play != _plays) return;
    if (over) finish();
}

bool Timeline::fireFrames(int from, int to) {
    uint32_t play = _plays;
    for (auto found = _frames.lower_bound(std::max(from, 0)); found != _frames.end() && found->first <= to;) {
        int frame = found->first;
        auto callbacks = found->second;
        for (auto& [key, callback] : callbacks) {
            if (callback) callback();
            if (_plays != play || !_node) return false;
        }
        if (!_playing) {  // paused here: what comes later is still to come
            _frame = frame;
            return false;
        }
        found = _frames.upper_bound(frame);
    }
    return true;
}

void Timeline::finish() {
    _playing = false;
    _ended = true;
    uint32_t play = _plays;
    Callback last = std::exchange(_lastFrame, nullptr);
    if (auto end = _ends.find(_range); !_range.empty() && end != _ends.end() && end->second)
        Callback(end->second)();
    if (last && play == _plays && _node) last();
}

// --- Showing

static void set(Node& node, Animation::Property property, const float* value) {
    auto byte = [](float part) { return uint8_t(std::lround(std::clamp(part, 0.f, 255.f))); };
    switch (property) {
        case Animation::Property::Position:
            return node.setPosition({value[0], value[1]});
        case Animation::Property::Scale:
            return node.setScale(value[0], value[1]);
        case Animation::Property::Rotation:
            return node.setRotation(value[0]);
        case Animation::Property::Opacity:
            return node.setOpacity(byte(value[0]));
        case Animation::Property::Color:
            return node.setColor({byte(value[0]), byte(value[1]), byte(value[2])});
        case Animation::Property::Visible:
            return node.setVisible(value[0] != 0);
        case Animation::Property::Shift:
            return node.setExtraTransform(Affine::translation({value[0], value[1]}));
        case Animation::Property::Picture:
            return;
    }
}

static bool isAllowed(const Node::TimelineSwitches& may, Animation::Property property) {
    switch (property) {
        case Animation::Property::Position:
        case Animation::Property::Shift:
            return may.position;
        case Animation::Property::Scale:
            return may.scale;
        case Animation::Property::Rotation:
            return may.rotation;
        case Animation::Property::Visible:
            return may.visible;
        case Animation::Property::Picture:
            return may.picture;
        default:
            return true;
    }
}

void Timeline::apply() {
    if (_heldTicks > 0) {
        --_heldTicks;
        return;
    }
    for (auto& bound : _bound) {
        Node* node = bound.node;
        if (!node) continue;
        for (auto& playing : bound.tracks)
            if (isAllowed(node->timelineMay, playing.track->property)) apply(*node, playing);
    }
}

// Most of the time it is the key of the last frame, or the one after it.
size_t Timeline::nextKey(const std::vector<Animation::Key>& keys, size_t last) const {
    for (size_t key : {last, last + 1})
        if (key <= keys.size() && (key == 0 || keys[key - 1].frame <= _frame) &&
            (key == keys.size() || _frame < keys[key].frame))
            return key;
    auto found =
        std::upper_bound(keys.begin(), keys.end(), _frame, [](double f, auto& key) { return f < key.frame; });
    return size_t(found - keys.begin());
}

void Timeline::apply(Node& node, Playing& playing) const {
    const Animation::Track& track = *playing.track;
    auto& keys = track.keys;
    playing.nextKey = nextKey(keys, playing.nextKey);
    auto next = keys.begin() + long(playing.nextKey);
    const auto& before = next == keys.begin() ? *next : next[-1];
    if (track.property == Animation::Property::Picture) {
        auto& name = pictureOf(before);
        if (node.picture() != name) node.setPicture(name);
        return;
    }
    if (next == keys.begin() || next == keys.end() || next->ease == Ease::Hold ||
        track.property == Animation::Property::Visible)
        return set(node, track.property, before.value);
    float t = eased(next->ease, float(_frame - before.frame) / float(next->frame - before.frame));
    float value[3];
    for (int i = 0; i < 3; ++i) value[i] = before.value[i] + (next->value[i] - before.value[i]) * t;
    set(node, track.property, value);
}

// --- Ranges

bool Timeline::hasRange(std::string_view range) const {
    return _animation->ranges.count(range) > 0;
}

int Timeline::startFrame(std::string_view range) const {
    auto found = _animation->ranges.find(range);
    return found == _animation->ranges.end() ? 0 : found->second.from;
}

int Timeline::endFrame(std::string_view range) const {
    auto found = _animation->ranges.find(range);
    return found == _animation->ranges.end() ? 0 : found->second.to;
}

int Timeline::duration() const {
    return _animation->lastFrame;
}

// --- Callbacks

void Timeline::onEnd(const std::string& range, Callback callback) {
    _ends[range] = std::move(callback);
}
void Timeline::onLastFrame(Callback callback) {
    _lastFrame = std::move(callback);
}

void Timeline::onFrame(int frame, const std::string& key, Callback callback) {
    _frames[frame][key] = std::move(callback);
}

void Timeline::clearFrame(int frame) {
    _frames.erase(frame);
}

void Timeline::onEvent(std::function<void(const Animation::Event&)> callback) {
    for (auto& event : _animation->events)
        onFrame(event.frame, "event " + event.name, [callback, event] {
            if (callback) callback(event);
        });
}

// --- Pictures

const std::string& Timeline::pictureOf(const Animation::Key& key) const {
    return (_pictures.empty() ? _animation->pictures : _pictures)[size_t(key.value[0])];
}

std::vector<Timeline::PictureKey> Timeline::pictureKeys() const {
    std::vector<PictureKey> result;
    for (auto& track : _animation->tracks) {
        if (track.property != Animation::Property::Picture) continue;
        Node* target = below(_node, track.path);
        for (auto& key : track.keys) result.push_back({track.path, target, key.frame, pictureOf(key)});
    }
    return result;
}

void Timeline::setPictureKey(std::string_view path, int frame, const std::string& picture) {
    if (_pictures.empty()) _pictures = _animation->pictures;
    for (auto& track : _animation->tracks) {
        if (track.property != Animation::Property::Picture || track.path != path) continue;
        for (auto& key : track.keys)
            if (key.frame == frame) _pictures[size_t(key.value[0])] = picture;
    }
}

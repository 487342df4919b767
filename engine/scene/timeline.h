// Plays a layout's animation on one node, one range at a time.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/animation.h"
#include "engine/scene/node.h"

class Timeline : public Object {
public:
    using Callback = std::function<void()>;

    explicit Timeline(Ref<const Animation> animation);
    ~Timeline() override;

    // Binds the tracks to the nodes below; those that find none are skipped. It moves while the node is in
    // the running scene, and stops when the node goes.
    void attachTo(Node* node);
    Node* node() const;

    // --- Playing. A new call replaces what plays; the replaced range's end callback does not run.
    void play(std::string_view range, bool loop);  // a missing range plays nothing when looped,
                                                   // else its end callback runs inside the call
    void playFrom(int frame, bool loop);           // to the end of the whole timeline, back to `frame`
    void playFrames(int from, int to, int current, bool loop);
    void showFrame(int frame);  // at once, and rests there
    void pause();
    void resume();  // from the frame where it rests, unless it has come to its end
    void stop();    // rests; resume() begins the range again
    bool isPlaying() const;
    float speed() const { return _speed; }
    void setSpeed(float factor) { _speed = factor; }  // 0 halts, and still counts as playing
    int frame() const { return int(_frame); }
    // What was shown before a loop stays for so many ticks; its frames pass as ever.
    void showLoopsLate(int ticks) { _loopDelay = ticks; }

    // --- Ranges
    bool hasRange(std::string_view range) const;
    int startFrame(std::string_view range) const;  // 0 when there is none
    int endFrame(std::string_view range) const;
    int duration() const;  // the last frame of all

    // --- Callbacks. They may replace each other, play something else and remove the node.
    void onEnd(const std::string& range, Callback callback);  // stays until replaced; an empty one clears it
    void onLastFrame(Callback callback);  // at the end of what plays now, once; the next play call drops it
    // Once for each pass of the frame, in order of frames, before the end callbacks. One for each frame and
    // key.
    void onFrame(int frame, const std::string& key, Callback callback);
    void clearFrame(int frame);
    void onEvent(std::function<void(const Animation::Event&)> callback);  // each time one is passed

    // --- Pictures that the tracks set; this timeline's own, so that a skin may rename them.
    struct PictureKey {
        std::string path;
        Node* node;  // null when the track found none
        int frame;
        std::string picture;
    };
    std::vector<PictureKey> pictureKeys() const;
    void setPictureKey(std::string_view path, int frame, const std::string& picture);

private:
    friend class Heartbeat;
    friend class Node;
    struct Playing {
        const Animation::Track* track;
        size_t nextKey = 0;  // after the frame that was shown last
    };
    struct Bound {  // the tracks of one node
        Weak<Node> node;
        std::vector<Playing> tracks;
    };

    void step(double seconds);
    void begin(int from, int to, double current, bool loop);
    void apply();
    void apply(Node& node, Playing& playing) const;
    size_t nextKey(const std::vector<Animation::Key>& keys, size_t last) const;
    bool fireFrames(int from, int to);  // false when a callback played something else, or paused
    void finish();
    const std::string& pictureOf(const Animation::Key& key) const;

    Ref<const Animation> _animation;
    Weak<Node> _node;
    std::vector<Bound> _bound;
    std::vector<std::string> _pictures;  // a copy of the animation's, once one was renamed

    double _frame = 0;
    int _from = 0, _to = 0;
    int _loopDelay = 0, _heldTicks = 0;
    bool _playing = false, _loop = false;
    bool _fresh = false;  // its first frame is still to be passed
    bool _ended = false;  // and has told so
    float _speed = 1;
    uint32_t _plays = 0, _since = 0;  // since: the heartbeat's round
    std::string _range;               // being played, if it has a name

    std::map<std::string, Callback, std::less<>> _ends;
    std::map<int, std::map<std::string, Callback>> _frames;
    Callback _lastFrame;
};

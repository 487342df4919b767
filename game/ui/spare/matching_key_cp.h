// Keys to be pressed one after the other, each within its time.
#pragma once

#include <functional>
#include <vector>

#include "engine/scene/node.h"

struct cMatchingObj {
    enum Result { Waiting, Hit, Missed };
    Result result = Waiting;
    float delay = 0;     // seconds from the end of the key before it
    float duration = 0;  // seconds
    KeyEvent key;
};

class cMatchingKeyCP : public Component {
public:
    void addKey(const cMatchingObj& key) { _keys.push_back(key); }
    void clear();  // before a new sequence
    void start();
    void end() { _isRunning = false; }
    void pressKey(const KeyEvent& key);

    std::function<void()> _callbackMiss;      // the wrong key, or the wrong time
    std::function<void()> _callbackComplete;  // the last key was hit
    std::function<void()> _callbackPress;     // any key, after the two above

    void onEnter() override;
    void onExit() override;
    void update(float seconds) override;

private:
    void openWindow(float from);
    void miss();
    void hit();

    std::vector<cMatchingObj> _keys;
    Ref<KeyListener> _listener;
    size_t _index = 0;
    float _elapsed = 0, _windowStart = 1, _windowEnd = 1;
    bool _isRunning = false;
};

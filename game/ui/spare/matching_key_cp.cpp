#include "game/ui/spare/matching_key_cp.h"

void cMatchingKeyCP::onEnter() {
    _listener = makeRef<KeyListener>();
    _listener->pressed = [this](const KeyEvent& key) {
        pressKey(key);
        return false;
    };
    owner()->addKeyListener(_listener);
    owner()->setUpdating(true);
}

void cMatchingKeyCP::onExit() {
    owner()->removeListener(_listener);
}

void cMatchingKeyCP::clear() {
    _isRunning = false;
    _elapsed = 0;
    _index = 0;
    _keys.clear();
}

void cMatchingKeyCP::start() {
    if (_index >= _keys.size()) return;
    _isRunning = true;
    openWindow(0);
}

void cMatchingKeyCP::openWindow(float from) {
    _windowStart = from + _keys[_index].delay;
    _windowEnd = _windowStart + _keys[_index].duration;
}

void cMatchingKeyCP::update(float seconds) {
    if (!_isRunning) return;
    if (_elapsed > _windowEnd) miss();
    _elapsed += seconds;
}

void cMatchingKeyCP::pressKey(const KeyEvent& key) {
    if (!_isRunning) return;
    bool matches = key == _keys[_index].key && _elapsed >= _windowStart;
    _keys[_index].result = matches ? cMatchingObj::Hit : cMatchingObj::Missed;
    matches ? hit() : miss();
    if (auto callback = _callbackPress) callback();
}

void cMatchingKeyCP::hit() {
    if (++_index < _keys.size()) return openWindow(_windowEnd);
    _isRunning = false;
    if (auto callback = _callbackComplete) callback();
}

void cMatchingKeyCP::miss() {
    _isRunning = false;
    if (auto callback = _callbackMiss) callback();
}

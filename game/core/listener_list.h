// Listeners that may come and go while they are being called: nobody is skipped, who has gone is not called,
// and who comes during a walk is still called by it.
#pragma once

#include <algorithm>
#include <vector>

template <class Pointer>
class ListenerList {
public:
    void add(Pointer listener) { _listeners.push_back(std::move(listener)); }

    void removeFirst(const Pointer& listener) {
        auto found = std::find(_listeners.begin(), _listeners.end(), listener);
        if (found == _listeners.end()) return;
        if (_walks) {
            *found = nullptr;
        } else {
            _listeners.erase(found);
        }
    }

    template <class Call>
    void forEach(Call call) {
        ++_walks;
        for (size_t i = 0; i < _listeners.size(); ++i) {
            if (Pointer listener = _listeners[i]) call(*listener);
        }
        if (--_walks == 0) std::erase(_listeners, nullptr);
    }

private:
    std::vector<Pointer> _listeners;
    int _walks = 0;
};

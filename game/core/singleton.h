// The one instance of a service: made at first use, alive until the process ends or the game reloads.
#pragma once

#include <functional>
#include <type_traits>
#include <utility>

// Base of every service that keeps values read from the save sets: a reload drops it, so that the values of
// the player before can't overwrite a restored save.
struct DroppedAtReload {
    static void dropAll();  // the youngest first, so that nobody outlives what it was built on

private:
    template <class T>
    friend class cSingleton;
    template <class T>
    friend class OfThisRun;
    static void add(std::function<void()> drop);
};

// What this run remembers, such as that a page has been shown: a reload forgets it, as a new start does.
template <class T>
class OfThisRun {
public:
    constexpr OfThisRun(T first) : _first(first), _value(first) {}
    operator T() const { return _value; }
    T operator=(T value) {
        if (!std::exchange(_isSet, true))
            DroppedAtReload::add([this] {
                _value = _first;
                _isSet = false;
            });
        return _value = value;
    }

private:
    const T _first;
    T _value;
    bool _isSet = false;
};

template <class T>
class cSingleton {
public:
    // A service that its own loading steps must be able to reach does them in onFirstUse().
    static T* GetInstance() {
        if (!s_instance) {
            s_instance = new T();
            if constexpr (std::is_base_of_v<DroppedAtReload, T>) DroppedAtReload::add(&DeleteInstance);
            if constexpr (requires(T& t) { t.onFirstUse(); }) s_instance->onFirstUse();
        }
        return s_instance;
    }
    static void DeleteInstance() { delete std::exchange(s_instance, nullptr); }

    inline static T* s_instance = nullptr;
};

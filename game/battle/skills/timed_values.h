// Numbers that each last for a time, and of which the greatest counts.
#pragma once

#include <algorithm>
#include <vector>

class TimedValues {
public:
    void add(int value, float seconds) { _values.push_back({value, seconds}); }
    void set(int value, float seconds) {  // in place of the time that the same number has left
        auto same =
            std::find_if(_values.begin(), _values.end(), [&](auto& other) { return other.value == value; });
        if (same == _values.end())
            add(value, seconds);
        else
            same->left = seconds;
    }
    int update(float dt) {  // the greatest, also of those that end now; 0 once all have ended
        int greatest = 0;
        for (Value& one : _values) {
            greatest = std::max(greatest, one.value);
            one.left -= dt;
        }
        std::erase_if(_values, [](auto& one) { return one.left <= 0; });
        return _values.empty() ? 0 : greatest;
    }
    bool isEmpty() const { return _values.empty(); }
    void clear() { _values.clear(); }

private:
    struct Value {
        int value;
        float left;
    };
    std::vector<Value> _values;
};

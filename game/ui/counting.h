// Numbers that run and bars that fill: actions for the texts and bars of the screens.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/scene/action.h"

// A number on a text, from one value to another.
class HPCounting : public IntervalAction {
public:
    static HPCounting* create(float duration, int64_t begin, int64_t end);
    HPCounting(float duration, int64_t begin, int64_t end);

    void SetValueBegin(float value) { _valueBegin = int64_t(value); }
    void SetValueEnd(float value) { _valueEnd = int64_t(value); }
    std::string _prefix, _suffix;
    bool _dotted = false;    // 1.234.567, without prefix and suffix
    bool _useColor = false;  // the text has colour marks

    void update(float t) override;
    Ref<Action> copy() const override;  // of the numbers alone

private:
    int64_t _valueBegin, _valueEnd;
};

// Seconds on a text, mostly counting down.
class TimerCounting : public IntervalAction {
public:
    enum Format {
        Seconds,  // 3725, never with the texts around it
        Clock,    // 01:02:05, 02:05
        Minutes,  // 62:05
        Letters,  // 01H02M05S
    };

    static TimerCounting* create(float duration, int64_t from, int64_t to, int format);
    TimerCounting(float duration, int64_t from, int64_t to, int format);

    // Runs once, when the shown seconds reach the threshold: from below in mode 0, else from above.
    void SetCallBack(int threshold, std::function<void()> callback, int mode);
    void SetCallBackStickTime(std::function<void(float)> callback);  // at every step, with the seconds

    const std::string& getStringOffsetBefore() const { return _before; }
    void setStringOffsetBefore(const std::string& text) { _before = text; }
    const std::string& getStringOffsetAfter() const { return _after; }
    void setStringOffsetAfter(const std::string& text) { _after = text; }
    bool _useColor = false;  // the text has colour marks

    void setStringText(const std::string& text);
    void UpdateTimer() { showTime(int(_valueFrom)); }
    // Days are dropped unless `wholeHours`; `totalMinutes` shows no hours.
    static std::string FormatTime(int seconds, bool wholeHours, bool totalMinutes);
    static std::string FormatTimeText(int seconds, bool wholeHours, bool totalMinutes);

    void update(float t) override;
    Ref<Action> copy() const override;  // without texts and callbacks

private:
    void showTime(int seconds);

    int64_t _valueFrom, _valueTo;
    int _format, _callbackValue = 0, _callbackMode = 0;
    std::function<void()> _callback;
    std::function<void(float)> _stickCallback;
    std::string _before, _after;
};

// Fills a bar, a round timer, or an image, which is as wide as its percent and in the end stands whole.
class LoadingTo : public IntervalAction {
public:
    static LoadingTo* create(float duration, int percent);
    static LoadingTo* create(float duration, int from, int to, std::function<void(int)> onPercent);
    LoadingTo(float duration, int from, int to, std::function<void(int)> onPercent);

    void start(Node* target) override;
    void update(float t) override;
    Ref<Action> copy() const override;  // from 0, without callback

private:
    void show(float percent);

    int _percentFrom, _percentTo;
    Size _fullSize;
    std::function<void(int)> _onPercent;
};

#include "game/ui/counting.h"

#include <algorithm>
#include <cctype>

#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/core/utils.h"

static int64_t between(int64_t from, int64_t to, float t) {
    return t >= 1 ? to : int64_t(double(from) + (double(to) - double(from)) * t);
}

static void write(Node* target, const std::string& words, bool marked) {
    auto* text = dynamic_cast<Text*>(target);
    if (!text || text->text() == words) return;
    marked ? text->setMarkedText(words) : text->setText(words);
}

// --- HPCounting

HPCounting* HPCounting::create(float duration, int64_t begin, int64_t end) {
    return make<HPCounting>(duration, begin, end);
}

HPCounting::HPCounting(float duration, int64_t begin, int64_t end)
    : IntervalAction(duration), _valueBegin(begin), _valueEnd(end) {}

void HPCounting::update(float t) {
    if (t == 0) return;
    int64_t shown = between(_valueBegin, _valueEnd, t);
    write(target(),
          _dotted ? cUtils::ConvertDotNumber(shown, ".") : _prefix + std::to_string(shown) + _suffix,
          _useColor);
}

Ref<Action> HPCounting::copy() const {
    return makeRef<HPCounting>(float(duration()), _valueBegin, _valueEnd);
}

// --- TimerCounting

TimerCounting* TimerCounting::create(float duration, int64_t from, int64_t to, int format) {
    return make<TimerCounting>(duration, from, to, format);
}

TimerCounting::TimerCounting(float duration, int64_t from, int64_t to, int format)
    : IntervalAction(duration), _valueFrom(from), _valueTo(to), _format(format) {}

void TimerCounting::SetCallBack(int threshold, std::function<void()> callback, int mode) {
    _callbackValue = threshold;
    _callback = std::move(callback);
    _callbackMode = mode;
}

void TimerCounting::SetCallBackStickTime(std::function<void(float)> callback) {
    _stickCallback = std::move(callback);
}

void TimerCounting::update(float t) {
    if (t == 0) return;
    int seconds = int(between(_valueFrom, _valueTo, t));
    if (auto callback = _stickCallback) callback(float(seconds));
    if (!target()) return;  // the callback has stopped this timer
    showTime(seconds);
    bool reached = _callbackMode == 0 ? seconds >= _callbackValue : seconds <= _callbackValue;
    if (!reached) return;
    if (auto callback = std::exchange(_callback, nullptr)) callback();
}

void TimerCounting::showTime(int seconds) {
    switch (_format) {
        case Seconds:
            return setStringText(std::to_string(seconds));
        case Clock:
            return setStringText(_before + FormatTime(seconds, true, false) + _after);
        case Minutes:
            return setStringText(_before + FormatTime(seconds, true, true) + _after);
        case Letters:
            return setStringText(_before + FormatTimeText(seconds, true, false) + _after);
    }
}

void TimerCounting::setStringText(const std::string& text) {
    write(target(), text, _useColor);
}

std::string TimerCounting::FormatTime(int seconds, bool wholeHours, bool totalMinutes) {
    return cUtils::FormatTime(seconds, wholeHours, totalMinutes);
}

std::string TimerCounting::FormatTimeText(int seconds, bool wholeHours, bool totalMinutes) {
    std::string text = cUtils::FormatTime2(seconds, wholeHours, totalMinutes);
    std::transform(text.begin(), text.end(), text.begin(), [](unsigned char c) { return std::toupper(c); });
    return text;
}

Ref<Action> TimerCounting::copy() const {
    return makeRef<TimerCounting>(float(duration()), _valueFrom, _valueTo, _format);
}

// --- LoadingTo

LoadingTo* LoadingTo::create(float duration, int percent) {
    return create(duration, 0, percent, {});
}

LoadingTo* LoadingTo::create(float duration, int from, int to, std::function<void(int)> onPercent) {
    return make<LoadingTo>(duration, from, to, std::move(onPercent));
}

LoadingTo::LoadingTo(float duration, int from, int to, std::function<void(int)> onPercent)
    : IntervalAction(duration), _percentFrom(from), _percentTo(to), _onPercent(std::move(onPercent)) {}

static ImageView* imageIn(Node* target) {  // a bar is one, too, but fills by itself
    return dynamic_cast<LoadingBar*>(target) ? nullptr : dynamic_cast<ImageView*>(target);
}

void LoadingTo::start(Node* target) {
    IntervalAction::start(target);
    if (!imageIn(target)) return;
    _fullSize = target->size();
    show(float(_percentFrom));
}

void LoadingTo::update(float t) {
    if (t == 0) return;
    bool done = isDone();
    float percent = done ? float(_percentTo) : float(_percentFrom) + float(_percentTo - _percentFrom) * t;
    show(percent);
    if (done && imageIn(target())) target()->setSize(_fullSize);
    if (auto callback = _onPercent) callback(int(percent));
}

void LoadingTo::show(float percent) {
    if (auto* bar = dynamic_cast<LoadingBar*>(target()))
        bar->setPercent(percent);
    else if (auto* radial = dynamic_cast<RadialProgress*>(target()))
        radial->setPercent(percent);
    else if (auto* image = imageIn(target()))
        image->setSize({_fullSize.width * percent / 100, _fullSize.height});
}

Ref<Action> LoadingTo::copy() const {
    return makeRef<LoadingTo>(float(duration()), 0, _percentTo, nullptr);
}

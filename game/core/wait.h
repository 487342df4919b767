// A wait that is saved, such as the one for the next free spin: a moment of game time under a key, and how
// long the wait is. Made anew for each question; it keeps nothing itself.
//
// Players turn their clocks. A moment that lies further off than the wait is long comes from another clock,
// and the wait begins anew when somebody asks: turning the clock back ends nothing, nor does it lock anything
// for longer.
#pragma once

#include <string>

#include "game/core/data_set.h"
#include "game/core/utils.h"

class Wait {
public:
    // `now` is for waits that follow the server's clock.
    Wait(cDataSet& saved, std::string key, int seconds, int now = cUtils::getCurTime())
        : _saved(saved), _key(std::move(key)), _seconds(seconds), _longest(seconds), _now(now) {}
    static Wait forDay(cDataSet& saved, std::string key);  // until the device's midnight

    void begin() const { end(_seconds); }
    void end(int seconds = 0) const { _saved.setInt(_key, _now + seconds); }  // in so many seconds
    void shorten(int seconds) const { end(left() > seconds ? left() - seconds : 0); }

    int left() const;  // seconds; 0 when it is over, or has never begun
    bool due() const { return left() == 0; }

private:
    cDataSet& _saved;
    std::string _key;
    int _seconds, _longest, _now;
};

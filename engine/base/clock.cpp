#include "engine/base/clock.h"

#include <chrono>
#include <cmath>
#include <cstdlib>

namespace {
std::optional<double> s_steady;
std::optional<double> s_unixAhead;  // what the set time is ahead of the steady clock

double sinceEpoch(auto clock) {
    return std::chrono::duration<double>(clock.time_since_epoch()).count();
}
}

namespace Clock {
double steadySeconds() {
    return s_steady ? *s_steady : sinceEpoch(std::chrono::steady_clock::now());
}

double preciseUnixTime() {
    return s_unixAhead ? *s_unixAhead + steadySeconds() : sinceEpoch(std::chrono::system_clock::now());
}

int64_t unixTime() {
    return int64_t(std::floor(preciseUnixTime()));
}

std::tm localFields(int64_t unixTime) {
    time_t time = unixTime;
    std::tm fields{};
    localtime_r(&time, &fields);
    return fields;
}

void setUnixTime(std::optional<double> seconds) {
    s_unixAhead.reset();
    if (seconds) s_unixAhead = *seconds - steadySeconds();
}

void setSteadySeconds(std::optional<double> seconds) {
    s_steady = seconds;
}

void setTimeZone(const std::string& name) {
    setenv("TZ", name.c_str(), 1);
    tzset();
}
}

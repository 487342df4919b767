// The device's clocks. Tests and the headless host set them.
#pragma once

#include <cstdint>
#include <ctime>
#include <optional>
#include <string>

namespace Clock {
int64_t unixTime();  // whole seconds
double preciseUnixTime();
double steadySeconds();  // only differences mean something

std::tm localFields(int64_t unixTime);  // in the device's time zone

// Goes on from there with the steady clock. None is the real one.
void setUnixTime(std::optional<double> seconds);
void setSteadySeconds(std::optional<double> seconds);  // stands still until set again
void setTimeZone(const std::string& name);             // as in TZ, for example "UTC-7"
}

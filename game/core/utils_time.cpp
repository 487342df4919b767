/*
 * Tells game time, finds the end of the local day and writes durations as text. Times are seconds
 * since a fixed moment, whatever the constant's name says, so two of them can be subtracted.
 */
#include <utility>

#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "game/core/utils.h"

int cUtils::getCurTime(int offset) {
    return int(Clock::unixTime() - MILLISECONDS_OF_1_1_2010 + offset);
}

// Looks for the moment when the date changes: days may be shorter or longer, and where one begins at 1:00,
// some phones know no midnight.
int cUtils::getTimeEndDay() {
    // 26 hours reach past even a 25-hour day. The search keeps `today` on the old date and
    // `tomorrow` past it, and ends on the first second of the new date.
    int64_t today = Clock::unixTime(), tomorrow = today + 26 * 3600;
    int date = Clock::localFields(today).tm_mday;
    while (tomorrow - today > 1) {
        int64_t middle = (today + tomorrow) / 2;
        (Clock::localFields(middle).tm_mday == date ? today : tomorrow) = middle;
    }
    return int(tomorrow - MILLISECONDS_OF_1_1_2010);
}

int cUtils::getTimeLeftDay() {
    return getTimeEndDay() - getCurTime();
}

namespace {
struct TimeFormats {
    const char *hours, *minutes, *seconds;
};
}

// Folding turns 3725 seconds from 01:02:05 into 62:05. Days are dropped before hours are folded,
// so 25 hours can come out as 60:00.
static std::string formatTime(const TimeFormats& formats, int seconds, bool keepDays, bool foldHours) {
    seconds = std::max(seconds, 0);
    int hours = seconds / 3600, minutes = seconds / 60 % 60;
    seconds %= 60;
    if (!keepDays) hours %= 24;
    if (foldHours) minutes += std::exchange(hours, 0) * 60;
    if (hours) return format(formats.hours, hours, minutes, seconds);
    return minutes ? format(formats.minutes, minutes, seconds) : format(formats.seconds, seconds);
}

std::string cUtils::FormatTime(int seconds, bool keepDays, bool foldHours) {
    return formatTime({"%02d:%02d:%02d", "%02d:%02d", "00:%02d"}, seconds, keepDays, foldHours);
}

std::string cUtils::FormatTime2(int seconds, bool keepDays, bool foldHours) {
    return formatTime({"%02dh%02dm%02ds", "%02dm%02ds", "00m%02ds"}, seconds, keepDays, foldHours);
}

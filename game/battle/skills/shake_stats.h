// How a skill shakes the screen.
#pragma once

#include <optional>
#include <string_view>

struct cShakeStats {
    static std::optional<cShakeStats> read(std::string_view text);  // "0.5,20,30,8"; none for any other form

    void makeShake() const;  // unless one still goes on

    float duration = -1, speedX = -1, speed = -1, magnitude = -1;
};

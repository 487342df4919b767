// How a movement spreads over its time, for actions and layout timelines alike.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

enum class Ease : uint8_t {
    Linear,
    Hold,    // stays at the start, jumps at the end
    Smooth,  // soft at both ends
    SineIn,
    SineOut,
    SineInOut,
    QuadIn,
    QuadOut,
    QuadInOut,
    CubicIn,
    CubicOut,
    CubicInOut,
    QuartIn,
    QuartOut,
    QuartInOut,
    QuintIn,
    QuintOut,
    QuintInOut,
    BackIn,
    BackOut,
    BackInOut,  // overshoots by 1.7
    BounceIn,
    BounceOut,
    BounceInOut,
};

float eased(Ease ease, float t);  // t from 0 to 1

// "sineInOut" and the like, as the layouts write them.
std::optional<Ease> easeByName(std::string_view name);

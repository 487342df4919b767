// The colours that code may name; `tools/pack --check` refuses others. Texts keep the one that they are given
// and draw its shade of the palette, bright on an outline and dark on paper: the table is in colours.cpp.
#pragma once

#include <array>

#include "engine/base/geometry.h"

namespace colours {

Color readable(Color given, bool isOutlined);

// What words and numbers say
constexpr Color kWhite{255, 255, 255};
constexpr Color kGreen{0, 255, 0};     // gained, enough, won
constexpr Color kRed{255, 0, 0};       // lost, too dear, locked, failed
constexpr Color kGold{255, 201, 63};   // new
constexpr Color kGrey{128, 128, 128};  // at rest
constexpr Color kBlue{30, 144, 255};

// The numbers of hits
constexpr Color kWound{255, 106, 0};
constexpr Color kPierced{238, 239, 249};  // through the armour
constexpr Color kMagic{178, 0, 237};
constexpr Color kCritical = kGold;

// From common to legendary
inline constexpr std::array kRarityLight{Color{213, 223, 235}, Color{152, 203, 255}, Color{215, 168, 255},
                                         Color{255, 224, 138}};

// From one star to five
inline constexpr std::array kStars{Color{13, 171, 242}, Color{87, 239, 15}, Color{205, 0, 255},
                                   Color{255, 156, 0}, Color{255, 223, 0}};

// The numbers on the arena's plates of bronze, silver, gold and garnet, and their shadows
inline constexpr std::array kMetal{Color{255, 192, 165}, Color{203, 232, 255}, Color{255, 234, 124},
                                   Color{255, 193, 219}};
inline constexpr std::array kMetalShadow{Color{100, 33, 22}, Color{30, 49, 76}, Color{86, 31, 10},
                                         Color{63, 0, 26}};

// Laid over pictures
constexpr Color kInk{43, 27, 46};
constexpr Color kNothing{0, 0, 0, 0};
constexpr Color kDim{0, 0, 0, 180};
constexpr Color kCold{80, 140, 255, 110};
constexpr Color kAim{255, 0, 0, 89};
constexpr Color kBlaze{255, 127, 0};

}

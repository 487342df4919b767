// How the screens are called in the analytics. Names with placeholders are filled by who reports them.
#pragma once

#include <array>

enum eScreenName {
    screen_logo,
    screen_lobby,
    screen_army_list,
    screen_army_info,
    screen_rune_merge,
    screen_shop,
    screen_inventory,
    screen_challenge,
    screen_castle_info,
    screen_expedition,
    screen_item_boost,
    screen_special_offer,
    screen_playing_classic,
    screen_ending_classic,
    screen_playing_custom,
    screen_ending_custom,
    screen_playing_other,
    screen_ending_other,
    screen_training,
    screen_win_gift,
};

inline constexpr std::array SCREEN_NAME{
    "Logo",
    "Lobby",
    "Army List",
    "Army Info",
    "Rune Merge Result: %s",
    "Shop",
    "Inventory",
    "Challenge",
    "Castle Info",
    "Expedition",
    "Item Boost",
    "Special Offer: %s",
    "Playing Classic %d_%d",
    "Ending Classic %d_%d: %s",
    "Playing custom - %s",
    "Ending custom - %s",
    "Playing Other Mode %s",
    "Ending Other Mode %s",
    "Training",
    "WinGift",
};

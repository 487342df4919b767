#include "game/rules/goods/currency.h"

#include <algorithm>
#include <array>

#include "game/core/event_names.h"
#include "game/rules/player/user_profiler.h"

static constexpr std::array kCurrencies{
    Currency{"gold", "txt_gold_lower", "txt_not_enough_gold", "icons/money/gold.png", "icons/money/gold.png",
             "icons/rank/icon_gold_2.png", &cUserProfiler::isGoldAvail, &cUserProfiler::reduceGold,
             &cUserProfiler::addGold, &cUserProfiler::getCurGold, event_gold_added, event_gold_reduced, true},
    Currency{"diamond", "txt_diamond_lower", "txt_not_enough_diamond", "icons/money/ic_gem.png",
             "game_play/ui_purr/effect/diamond_2.png", "icons/rank/icon_diamond_2.png",
             &cUserProfiler::isDiamondAvail, &cUserProfiler::reduceDiamond, &cUserProfiler::addDiamond,
             &cUserProfiler::getCurDiamond, event_diamond_added, event_diamond_reduced},
    Currency{"crystal", "txt_crystal_lower", "txt_not_enough_crystal", "icons/money/ic_gem_red.png",
             "game_play/ui_purr/effect/crystal_2.png", "icons/rank/icon_crystal_2.png",
             &cUserProfiler::isCrystalAvail, &cUserProfiler::reduceCrystal, &cUserProfiler::addCrystal,
             &cUserProfiler::getCurCrystal},
};

std::span<const Currency> Currency::all() {
    return kCurrencies;
}

const Currency* Currency::find(const std::string& id) {
    auto found = std::find_if(kCurrencies.begin(), kCurrencies.end(),
                              [&id](const Currency& currency) { return id == currency.id; });
    return found == kCurrencies.end() ? nullptr : &*found;
}

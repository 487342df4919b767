#include "game/rules/goods/currency.h"

#include <algorithm>
#include <array>

#include "game/core/event_names.h"
#include "game/rules/player/user_profiler.h"

static constexpr int kGoldPiles[]{10000, 50000, 100000}, kDiamondPiles[]{500, 1000, 2000, 6000, 10000};

static constexpr std::array kCurrencies{
    Currency{"gold", "txt_gold_lower", "txt_not_enough_gold", "icons/money/gold.png", "icons/money/gold.png",
             "icons/rank/icon_gold_2.png", "icons/reward/gold_%d.png", &cUserProfiler::isGoldAvail,
             &cUserProfiler::reduceGold, &cUserProfiler::addGold, &cUserProfiler::getCurGold,
             event_gold_added, event_gold_reduced, kGoldPiles, true},
    Currency{"diamond", "txt_diamond_lower", "txt_not_enough_diamond", "icons/money/ic_gem.png",
             "game_play/ui_purr/effect/diamond_2.png", "icons/rank/icon_diamond_2.png",
             "icons/reward/diamond_%d.png", &cUserProfiler::isDiamondAvail, &cUserProfiler::reduceDiamond,
             &cUserProfiler::addDiamond, &cUserProfiler::getCurDiamond, event_diamond_added,
             event_diamond_reduced, kDiamondPiles},
    Currency{"crystal", "txt_crystal_lower", "txt_not_enough_crystal", "icons/money/ic_gem_red.png",
             "game_play/ui_purr/effect/crystal_2.png", "icons/rank/icon_crystal_2.png",
             "icons/reward/reward_crystal.png", &cUserProfiler::isCrystalAvail, &cUserProfiler::reduceCrystal,
             &cUserProfiler::addCrystal, &cUserProfiler::getCurCrystal},
};

std::span<const Currency> Currency::all() {
    return kCurrencies;
}

const Currency* Currency::find(const std::string& id) {
    auto found = std::find_if(kCurrencies.begin(), kCurrencies.end(),
                              [&id](const Currency& currency) { return id == currency.id; });
    return found == kCurrencies.end() ? nullptr : &*found;
}

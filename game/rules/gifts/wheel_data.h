// The lucky wheel. Ten gifts, a jackpot and a free spin lie on its twelve sectors. One spin a day is free;
// the others cost diamonds, each more than the one before.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "game/core/expo_value.h"
#include "game/core/singleton.h"
#include "game/rules/goods/unit_content.h"

// Where the wheel will stop, and what lies there.
struct cWheelStop {
    int sector;
    cUnitContent gift;  // not valid for a free spin
};

class cWheelData : public DroppedAtReload {
public:
    static constexpr int SECTORS = 12, JACKPOT = 0, FREE_SPIN = 6;

    cWheelData();

    // One spin, with the free one that the player has, else for diamonds. What it brings is the player's
    // before the wheel moves; none when the player can't pay, and is told so. `jackpots` counts those won in
    // a row before.
    std::optional<cWheelStop> spin(int jackpots);

    std::vector<std::string> getListGifts();  // ten, for the sectors between the other two

    // --- Free spins
    int getTimeLeftFree() const;  // seconds until the one of the day, by the server's clock
    void rollFree();              // uses it
    bool isFreeRoll() const;      // won on the wheel, and used first
    void setFreeRoll(bool isFree);

    // --- Paid spins. The price falls back with the free spin of the day.
    int getCurNumRoll() const;
    int getPriceToRoll() const;
    bool rollByDiamond();

    // --- Jackpots 1 to 3, in gold
    int goldJackAcquire(int jackpot) const;  // how much it is now
    int acquireGoldJack(int jackpot);

private:
    std::vector<int> generateGifts();
    bool pay();

    std::array<cExpoValue, 3> _goldJack;
    cExpoValue _priceToRoll;
};

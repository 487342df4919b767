// The health of both teams as two bars.
#pragma once

#include <array>

#include "engine/widgets/bars.h"

class cHealthBarTotal : public Component {
public:
    void onAdd() override;
    void setHealth(int team, int health);
    void setLostHealth(int team, int lost);
    int getHealthCur(int team) const { return _cur[size_t(team)]; }
    int getStar(int team) const;  // 0 to 3, by what is left

private:
    int percent(int team) const;

    std::array<Weak<LoadingBar>, 2> _bars;
    std::array<int, 2> _max{}, _cur{};
};

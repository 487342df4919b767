// The air ship carries the expeditions. Each that comes back gives it experience, and its level decides how
// many missions there are, and which.
#pragma once

#include <vector>

class cAirShip {
public:
    cAirShip();

    int getCurLevel() const;  // from 0
    int getCurExp() const;
    int getRequireExp() const;  // for the next level; -1 at the last one
    void addExp(int points);    // one level at most; the rest stays for the next call

    int getNumQuest() const;                // missions at a time
    std::vector<int> getQuestType() const;  // their rarities

private:
    int _levelCount;
};

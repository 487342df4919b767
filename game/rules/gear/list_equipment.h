// The gear in the player's bag; what armies wear is not in it. Kinds are those of eEquipment, positions those
// in the kind's sheet; -1 is no piece.
#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "game/core/data_listener.h"
#include "game/core/singleton.h"
#include "game/rules/gear/equipment.h"

class cListEquipment : public DroppedAtReload {
public:
    const std::vector<cEquipment>& getListEquip(int kind);  // every piece there is, the best first
    const cEquipment* getEquip(int kind, int position);
    const cEquipment* getEquipStr(int kind, const std::string& id);

    int getCurNum(int kind, int position) const;
    void addEquip(int kind, int position, int64_t count);
    void removeEquip(int kind, int position, int64_t count) { addEquip(kind, position, -count); }

    // The best piece in the bag that is better than the one at this position; -1 where there is none.
    int getBestEquip(int position, int kind) const;

    bool isNotify(int kind);  // something can be merged
    bool isNotifyEquip();     // of any kind

    void cheatAcquireAll();  // for developers: 10 of all that can be worn

private:
    void count(int kind);

    std::array<std::vector<cEquipment>, 6> _lists;  // built when asked for
    cDataListener _counts;                          // keeps them in step with the saves
};

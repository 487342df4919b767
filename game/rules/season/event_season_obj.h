// One gift of the season event: what it costs in materials, how often it can be had, and when.
#pragma once

#include <array>
#include <string>

#include "engine/base/object.h"
#include "game/rules/goods/unit_content.h"

class cSheetData;

class cEventSeasonObj : public Object {
public:
    explicit cEventSeasonObj(std::string id) : _id(std::move(id)) {}
    static cEventSeasonObj* createObj(const std::string& id) { return make<cEventSeasonObj>(id); }

    const std::string& getEventId() const { return _id; }
    int getDayUnlocked() const;
    int getTimeEventLeft() const;  // seconds; 0 when it is over, -1 before it begins
    int getNumLimitGift() const;   // how often it can still be had
    cUnitContent getGift() const;
    std::string getRequireEvent() const;                    // that comes before it, else "-1"
    std::array<std::string, 3> getMaterialRequire() const;  // as tables write them; empty for none

    bool isValid() const;     // on offer now
    bool isOpen() const;      // and the event still trades
    bool isCanClaim() const;  // the player has the materials
    bool isFinish() const { return getTimeEventLeft() == 0 || getNumLimitGift() == 0; }
    bool claimEvent();  // pays and gives, or neither, and tells the player when materials are missing

private:
    const cSheetData& row() const;

    std::string _id;
};

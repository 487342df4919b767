// Gifts along a way that the player goes step by step. Each is claimed once; steps count from 0. Two of the
// tracks have a second row of gifts, for holders of the battle pass.
#pragma once

#include <string>

#include "game/rules/goods/list_unit_content.h"

struct GiftTrack {
    enum State {
        NONE,     // there is no such gift
        AHEAD,    // the player hasn't come so far
        NO_PASS,  // and would need it
        WAITING,  // another one comes first
        READY,    // to be claimed
        CLAIMED,
    };
    State getState(int step, bool ofPass) const;
    cUnitContent getGift(int step, bool ofPass) const;
    bool claim(int step, bool ofPass) const;  // sends "gift_claimed"; false unless it is ready
    int getNext() const;                      // the first step where something can be claimed, or -1
    // All that the player may claim by now, if the pass was owned up to so many points.
    cListUnitContent getDue(int pointsOfPass) const;
    cListUnitContent takeThoseOfPass() const;  // up to where the player is; they count as claimed

    int size() const;
    int getRequired(int step) const;      // points
    float getProgress(int points) const;  // in steps: 2.5 is halfway from the second to the third
    int getReached() const { return int(getProgress(getPoints())); }

    // --- What the tracks differ in
    int sheet;
    const char* required;  // its column with the points; null: a point for each step
    int (*getPoints)();
    int (*getLength)();  // where the sheet may be longer; or null
    bool hasPassRow, isOneByOne;
    bool (*isClaimed)(int step, bool ofPass);
    void (*setClaimed)(int step, bool ofPass);
    const char* warning;  // a text for who asks too early; or null
    void (*report)(int step, bool ofPass);

private:
    bool isOpen(int step, bool ofPass) const;
    bool isDue(int step, bool ofPass) const;
};

extern const GiftTrack kLevelGifts;
extern const GiftTrack kRankGifts;  // for rank points in the arena
extern const GiftTrack kWinGifts;   // for battles won there in this season

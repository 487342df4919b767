// The season event: its materials buy its gifts.
#pragma once

#include <string>

#include "game/core/singleton.h"

class cEventSeason : public DroppedAtReload {
public:
    enum State { UNKNOWN, NEEDS_UPDATE, ANNOUNCED, RUNNING, ENDED, CLOSED };
    int getCurState() const { return _curState; }
    void setCurState(int state) { _curState = state; }
    bool isEventInProcess() const { return _curState == RUNNING; }

    int getMaterial(const std::string& id) const;
    void addMaterial(const std::string& id, int count);

private:
    int _curState = UNKNOWN;
};

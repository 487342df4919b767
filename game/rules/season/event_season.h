// The season event, which the server announces. While it runs, battles bring its materials; they buy its
// gifts, and each day has one for nothing.
#pragma once

#include <string>
#include <vector>

#include "engine/base/object.h"
#include "game/core/json.h"
#include "game/core/singleton.h"

class cEventSeasonObj;

class cEventSeason : public DroppedAtReload {
public:
    enum State { UNKNOWN, NEEDS_UPDATE, ANNOUNCED, RUNNING, ENDED, CLOSED };  // ended: gifts can still be had

    // Takes what the login reply says of it. Another event than before begins with nothing.
    void loadFromServer(const ulo::Json& reply);
    int getCurState() const;  // goes on with the clock until the event has closed
    void setCurState(int state) { _curState = state; }
    bool isEventInProcess() const { return getCurState() == RUNNING; }
    bool isEventClosed() const;
    bool isExchangeOpen() const;

    // --- Its times: game time on the server's clock, and seconds from now, below 0 when it is over
    int getTimeStart() const { return _timeStart + _hourToStart * 3600; }
    int getTimeEnd() const { return getTimeStart() + _hourToEnd * 3600; }
    int getTimeClose() const { return getTimeEnd() + _hourToClose * 3600; }
    int getTimeStartLeft() const;
    int getTimeEndLeft() const;
    int getTimeCloseLeft() const;
    int getDayEvent() const;  // whole days since its start

    // --- Materials
    int getMaterial(const std::string& id) const;
    void addMaterial(const std::string& id, int count);

    // --- Gifts for materials
    std::vector<Ref<cEventSeasonObj>> getListEvent() const;  // those on offer, the longest first
    int getNumNotifyClaim() const;                           // how many of them the player can have now
    int getGiftDayNewest() const;                            // the last day that has brought some of them
    int getDayEventSaved() const;                            // the last one that the player has seen, or -1
    bool isNotifyNewEvent() const { return getDayEventSaved() < getGiftDayNewest(); }
    void updateDayNewEvent();  // the player has seen them all

    // --- The daily gift
    int getDayReceived() const;    // how many
    int getTimeDailyLeft() const;  // seconds until the next one
    bool isDailyGiftDue() const { return isDailyGiftLeft() && getTimeDailyLeft() == 0; }
    // The next one, if its time has come and there is one, while the event runs. `force` doesn't wait.
    void claimDailyGift(bool force);
    bool buyDailyGift();  // at once, for diamonds; else the player is told that they don't suffice
    static int getDailyGiftPrice();

    std::string getEventSeasonID() const;
    void resetEventSeason(const std::string& id);

private:
    bool isDailyGiftLeft() const;
    int stateNow() const;

    int _curState = UNKNOWN;
    int _timeStart = 0;  // of the announcement
    int _hourToStart = 0, _hourToEnd = 0, _hourToClose = 0;
};

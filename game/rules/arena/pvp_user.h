// The player in the arena: rank points, the league that they lead to, the season with its rewards, and the
// battle pass.
#pragma once

#include <string>

#include "game/core/json.h"
#include "game/core/singleton.h"
#include "game/rules/goods/list_unit_content.h"

struct cSale;

class cPvPUser : public DroppedAtReload {
public:
    void loadFromServer(const ulo::Json& login);  // a battle that the player has left costs points now
    bool hasLeftBattle() const;

    // --- The result of the last battle, until the server has taken it: empty, or as cHttpServer wants it.
    // As long as there is one, the points count that the player has here, unless the server has newer ones.
    static std::string getUnsentResult();
    static void setUnsentResult(const std::string& result);
    static void noteSending(int points);  // whether they arrive is not known yet
    static void noteTaken(int points);    // with the result
    static void forgetResults();          // another player's save has come

    // --- Rank
    int getRankPoint() const;
    void updateRankScore(int points);
    int getBestRankPoint() const;
    void updateBestRankPoint(int points);  // never lowers it
    int getRankLeague() const;             // a row of the table of leagues
    void setRankLeague(int league);
    std::string getCurLeaguageStr() const;  // "Silver 2"
    int getCurPower() const;                // of the armies played last, for the choice of opponents
    void setPower(int power);
    // After a battle. Some leagues are never left downwards: the points stop at the floor then, and canDrop
    // is false.
    void updateScoreEndGame(int delta, bool& canDrop, int& floor);

    // --- What the lobby has yet to show; -1 without such news
    int _pointsBeforeWin = -1;
    int _previousLeague = -1;

    // --- Season. A new one takes the win points and what was claimed for them.
    int getCurSeason() const;
    void setSeason(int season);
    int getSeasonLeft() const;        // days, begun ones too; -1 before the first login
    int getSeasonSecondLeft() const;  // the same in seconds
    void setSecondLeft(int seconds);
    std::string getSeasonEnd() const;  // in words
    bool isSeasonEndSoon() const;      // once a season, until setShowedEndSoon()
    void setShowedEndSoon();
    // Which season has ended since the player was told, or 0; with the gifts that were still to be claimed.
    int getSeasonOver() const;
    cListUnitContent getSeasonGifts() const;
    void endSeasonOver();  // told; grants them

    // --- Rewards for rank points, by row of their sheet
    bool isRankGiftClaimed(int gift) const;
    void setClaimedRankGift(int gift);
    int getNextRankGiftId() const;                         // the first that can be claimed, or -1
    int getPercentToClaimRankGift(int points = -1) const;  // of the way to the next; -1 for the player's own

    // --- Rewards for battles won in this season, and more of them with the battle pass
    int getWinPoint() const;
    void setWinPoint(int points);
    void increaseWinPoint();
    bool isWinGiftClaimed(int gift) const;
    void claimWinGift(int gift);
    bool isWinGiftBPClaimed(int gift) const;
    void claimWinGiftBP(int gift);
    bool isNotifyWinGift() const;  // something can be claimed
    static constexpr int kWinsOfTier = 5;
    static int getSkipTierPrice();  // in diamonds, for as many wins as a tier takes
    bool skipTier();                // false when the player can't pay, and is told so, or has them all

    // --- Battle pass
    static constexpr int kPassDays = 30;
    bool isBattlePass() const;    // by the server's clock, as soon as it is known: a device's may be wrong
    int getPassDaysLeft() const;  // whole ones
    bool isPassOver() const;      // until endPassOver()
    void endPassOver();           // told; grants what its levels have still to give
    static cSale getPassSale();
    void buyBattlePass();       // the price has been paid. Sends "buy_battle_pass"
    void checkEndBattlePass();  // ads are skipped with it, and no longer

private:
    void loadPoints(const ulo::Json& arena);
    void payForLeaving();
    void noteWinsOfPass();
    int getWinsOfPass() const;  // -1 without one
    void keepSeasonGifts();
    void resetWinGift();
};

// What the player is in the arena.
inline cPvPUser& arena() {
    return *cSingleton<cPvPUser>::GetInstance();
}

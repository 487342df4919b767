// What killed enemies drop in one battle. Each currency has a greatest amount for a day; the draw that passes
// it is still paid in full.
#pragma once

#include <map>
#include <string>
#include <vector>

class cEnemyReward {
public:
    cEnemyReward();  // a new day forgets what the one before has brought

    // Rolls for an enemy of this group. For nothing the amount is 0. It counts for the day at once, whatever
    // becomes of the battle.
    void checkReward(int group, std::string& content, int& amount, bool isEvent);

    // --- What has been rolled so far, and what lay on the field
    int getCurRewardNum(const std::string& content) const { return of(_curRewards, content); }
    void addTrackReward(const std::string& content, int amount) { _trackRewards[content] += amount; }
    int getTrackReward(const std::string& content) const { return of(_trackRewards, content); }
    const std::map<std::string, int>& getTrackRewards() const { return _trackRewards; }
    std::string _giftEndGame, _giftMidGame;  // as reward texts; empty until they have been drawn

private:
    struct cRewardRatio {
        std::string content;
        int numMin, numMax, ratio;
    };
    using Amounts = std::map<std::string, int>;

    static int of(const Amounts& amounts, const std::string& content);
    bool isEligible(const cRewardRatio& entry, bool isEvent) const;

    std::vector<std::vector<cRewardRatio>> _groups;
    Amounts _maxRewarded, _curRewards, _trackRewards;
};

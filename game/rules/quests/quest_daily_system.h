// The day's small tasks. Features report what the player did, and the quests count it. They bring experience,
// which opens five gifts.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/singleton.h"
#include "game/rules/quests/quest_daily.h"

class cQuestDailySystem : public DroppedAtReload {
public:
    static constexpr int kGifts = 5, kExpEach = 20;

    void onFirstUse() {
        loadQuest();
        loadQuestGifts();
    }
    void checkToRefeshQuest();  // draws those of a new day, and what has opened since
    int getTimeToReset() const;

    // `id` names what it was done to, where the type has such: the skill, the item.
    void addProgress(std::string_view type, std::string_view id, int count);
    const std::vector<cQuestDaily>& getListQuest() const { return _listQuest; }  // those to be claimed first
    bool isQuestInProgress(const std::string& key) const;                        // it is one of the day's
    void claimQuest(const std::string& key);
    void forceFinishQuest(const std::string& key);  // adds it if need be

    int getCurExp() const;
    void setCurExp(int exp);
    void addExp(int exp) { setCurExp(getCurExp() + exp); }
    bool isCanClaimGiftSlot(int slot) const;
    bool isExpGiftClaimed(int slot) const;
    void claimGiftSlot(int slot);  // a chest, if it can be claimed

    bool isNotify() const;  // something can be claimed

    void loadQuest();
    void loadNewQuest();
    void saveQuest();
    void loadQuestGifts();

private:
    void sortQuest();
    static bool sortPiorityQuest(const cQuestDaily& a, const cQuestDaily& b);

    std::vector<cQuestDaily> _listQuest;
    std::array<bool, kGifts> _isGiftClaimed{};
};

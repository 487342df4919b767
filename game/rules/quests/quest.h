// A map quest, which the screen calls a challenge: a special battle with an objective, and the gift for it.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/base/object.h"
#include "game/rules/goods/unit_content.h"

// The numbers of an objective, such as "time_end": how many seconds to survive.
class cQuestCondition {
public:
    void addCondition(std::string key, int value) { _list.emplace_back(std::move(key), value); }
    int getConditionValue(std::string_view key) const;  // 0 where there is none

private:
    std::vector<std::pair<std::string, int>> _list;
};

// Made anew from its row whenever somebody asks for it. All that changes is in the save.
class cQuest : public Object {
public:
    enum State { NOT_OFFERED, OFFERED, WON, CLAIMED };

    static cQuest* create(const std::string& id);  // null where the table has no such quest, or a broken one
    bool init(const std::string& id);

    int getQuestState() const;  // of State
    void setQuestState(int state);
    int getNumClaimed() const;
    bool isClaimed() const { return getNumClaimed() > 0; }  // at least once
    float getGrowth() const;  // by which share its enemies are stronger than at first

    // Once for each won battle. The slot then waits for three hours longer than the last one that waits.
    void claimQuest();
    int getTimeToRefesh() const;  // game time at which the wait ends
    int getTimeLeft() const;      // of it, in seconds
    bool isWaiting() const { return getTimeLeft() > 0; }
    void makeDoneTime();  // ends the wait

    std::optional<cUnitContent> getGift() const;
    std::string getTitle() const;
    std::string getDesc() const;  // in the colour of the card's text

    int _rarity = 0;
    cQuestCondition _conditions;
    std::string _id, _conditionType, _mapUrl;  // the type is "survival" or "kill_all"
    int _questPoint = 0;                       // towards the progress chest
    std::string _titleId, _descId;
};

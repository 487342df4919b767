// One of the day's small tasks, as its row in the table describes it, and how far the player is with it.
#pragma once

#include <string>

#include "game/core/json.h"

class cQuestDaily {
public:
    cQuestDaily() = default;
    explicit cQuestDaily(const std::string& key) { setQuestId(key); }
    void setQuestId(const std::string& key);

    // As it is saved: "key,progress,claimed". False for what can't be read, or is neither unlocked nor done.
    bool loadData(const std::string& text);
    std::string toData() const;

    bool isOpen() const;      // the campaign has come to what it asks for
    bool isPossible() const;  // there is something left to do it with
    std::string getDesc() const;
    bool isInProgress() const { return !_isClaimed; }
    bool isCanAcquire() const { return !_isClaimed && _progress >= _target; }
    void claimQuest();  // brings its experience, once
    void forceFinishQuest();
    void goTo() const;  // opens the screen where it is done

    std::string _key;
    bool _isClaimed = false;
    int _progress = 0;  // may go beyond the target
    int _target = 0, _exp = 0;
    std::string _type, _id;  // what counts; any id if that is empty

private:
    const ulo::Json* _row = &ulo::Json::NOTHING;
};

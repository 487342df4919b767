// Goals for a long time, each reached once. Some are offered only after the one before has been claimed.
#pragma once

#include <string>
#include <vector>

#include "game/core/singleton.h"
#include "game/rules/goods/unit_content.h"

class cAchievement {
public:
    cAchievement() = default;
    explicit cAchievement(const std::string& key);

    std::string getDesc() const;
    bool isComplete() const;
    void claim() const;  // gives and shows the gift, if it is complete and hasn't been claimed

    std::string _key, _requireType;
    int _requireValue = kNone;
    cUnitContent _gift;

private:
    static constexpr int kNone = -1;
};

class cAchievementSystem : public DroppedAtReload {
public:
    void checkAchievement();  // finds what is offered; it stays so until the next call
    const std::vector<cAchievement>& getListAchievement() const { return _listAchievement; }
    bool isNotify() const { return _isNotify; }  // one of them is complete

    void setAchivementComplete(const std::string& key);  // it has been claimed
    bool isAchivementComplete(const std::string& key) const;

private:
    bool _isNotify = false;
    std::vector<cAchievement> _listAchievement;
};

// The battle items that the player owns, and the three that the item bar offers in battle.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/core/json.h"
#include "game/core/singleton.h"

// Which stage brings an item, and the icon that announces it there.
struct cUserSkill {
    void load(const ulo::Json& item);

    std::string id, icon;
    int stageUnlock = 0;
};

class cUserItem : public DroppedAtReload {
public:
    cUserItem();

    int getItemNum(const std::string& id) const;
    void addItem(const std::string& id, int64_t count);
    void reduceItem(const std::string& id, int64_t count) { addItem(id, -count); }
    void useItem(const std::string& id);  // one of it, in a battle
    bool hasUsedItem() const;             // ever, any of them

    // --- The item bar
    static constexpr int kSlots = 3;
    std::string getItemUsing(int slot) const;                // empty for a free slot
    void setItemInSlot(int slot, const std::string& id);     // from any other; "" clears it
    void setItemUsing(const std::string& id, bool isUsing);  // into the first free slot, or out of its own
    bool isItemUsing(const std::string& id) const { return findSlot(id) != -1; }
    bool isItemReady() const;                          // one of them is there to be used
    int getEmptySlot() const { return findSlot(""); }  // -1 when all are taken
    bool isFullSlot() const { return getEmptySlot() == -1; }

    // --- Levels
    int getLevelItem(const std::string& id) const;  // 1 to cItemIG::kHighest
    void upLevel(const std::string& id);            // who calls it has taken the price

    // --- Unlocking, by stages of the first location
    const std::vector<std::string>& getListUnlocked() const { return _listUnlocked; }
    const std::vector<std::string>& getListAll() const { return _listAll; }
    const std::vector<cUserSkill>& getListSkill() const { return _listSkill; }
    void addItemUsing(const std::string& id);                    // it is unlocked from now on
    std::string isUnlockNewItem(int stage, int location) const;  // the item that this stage brings, or ""
    void setNewItem(const std::string& id, bool isNew);
    bool isNewItem(const std::string& id) const;

private:
    int findSlot(const std::string& id) const;

    std::vector<std::string> _listUnlocked, _listAll;
    std::vector<cUserSkill> _listSkill;
};

namespace cGameUtils {
std::string getDescItem(const std::string& id);  // with the numbers of the player's level
}

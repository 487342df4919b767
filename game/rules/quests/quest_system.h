// Offers map quests in three slots, and keeps the points that open chests one after the other.
#pragma once

#include <string>

#include "game/core/singleton.h"

class cQuest;

// Keeps nothing itself: all is in the save.
class cQuestSystem {
public:
    static constexpr int kSlots = 3;

    void checkQuest();                 // fills slots that are empty, or have waited long enough
    cQuest* getQuest(int slot) const;  // null for an empty slot
    std::string getQuestID(int slot) const;
    bool isQuestInSlot(const std::string& id) const;
    void playQuest(int slot);         // goes to its battle; the quests of the day count it
    int getNumberQuestAvail() const;  // that could come into a slot now
    // Another quest in place of this one, or none when there is no other. One that is won stays, since its
    // gift waits, and so does a slot that waits.
    void skipQuest(int slot);
    int getTimeToSkipQuest(int slot) const;  // seconds; nothing is refused because of it
    // The same for diamonds, and the end of a slot's wait. Who can't pay is told so.
    static int getSkipPrice();
    [[nodiscard]] bool buySkip(int slot);
    static int getNextPrice();
    [[nodiscard]] bool buyNext(int slot);

    void addQuest(const std::string& id, int slot);
    void generateNewQuest(int slot);
    int getLastTimeRefesh() const;  // game time at which the last waiting slot fills, or 0

    // --- The progress chest
    void addProgressGiftPoint(int points);
    int getGiftProgressPoint() const;
    int getGiftProgressIdx() const;
    int getGiftProgressRequire() const;
    std::string getChestProgressId() const;
    void acquireGiftProgress();  // takes the points and opens it, or tells the player that they don't suffice
};

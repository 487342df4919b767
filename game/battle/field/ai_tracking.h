// What the player does in an arena battle, as a text from which other players' games replay it.
#pragma once

#include <string>
#include <vector>

#include "engine/base/geometry.h"

// One action. Army and level are those of the unit that was placed, dragged, or merged into, before it
// changed; the other army is that of its partner.
struct cTrackingDrop {
    enum Type { DROP, SPELL, AUTO_MERGE, MERGE_RANDOM, MERGE_ON_BOARD };

    std::string toString() const;
    // Seen from the other side. False, and nothing, for what makes no sense.
    bool load(const std::string& text);

    // --- As the opponent (tracking_replay.cpp)
    bool isPlayable() const;  // the text comes from somebody else's game
    int getManaArmyUsed() const;
    void dropArmy() const;  // does it again; nothing happens where nobody can merge

    int type = DROP;
    float time = 0;  // seconds of battle time
    std::string armyId, otherArmyId;
    int level = 1;
    Vec2 pos;
    std::string spellId;
    int spellLevel = 1;
};

class cAITracking {
public:
    void onUpdate(float dt) { _clock += dt; }

    void trackArmy(const std::string& armyId, int level, Vec2 pos);
    void trackSpell(const std::string& spellId, int level);
    void trackMergeArmy(const std::string& armyId, int level);
    void trackMergeArmyRandom(const std::string& armyId, int level, const std::string& cardId);
    void trackMergeArmyOnBoard(const std::string& armyId, int level, const std::string& targetId);

    std::string getDataSave() const;
    int getPowerSum() const { return _powerSum; }  // of all that was placed or merged

private:
    void add(cTrackingDrop drop);

    std::vector<cTrackingDrop> _records;
    float _clock = 0;
    int _powerSum = 0;
};

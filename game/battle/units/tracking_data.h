// What each of the player's armies did in the running battle, and the gold that battles gave.
#pragma once

#include <string>
#include <unordered_map>

#include "engine/base/text.h"
#include "game/core/singleton.h"

class cTrackingData {
public:
    void clear() { *this = {}; }

    void trackDamage(const std::string& armyId, int amount) { _damage.add(armyId, amount); }
    void trackHP(const std::string& armyId, int lost) { _lost.add(armyId, lost); }
    void trackBuffHP(const std::string& armyId, int healed) { _healed.add(armyId, healed); }
    int getDamageTrack(const std::string& armyId) const { return _damage.of(armyId); }
    int getHPTrack(const std::string& armyId) const { return _lost.of(armyId); }
    int getBuffHPTrack(const std::string& armyId) const { return _healed.of(armyId); }
    int getTotalDamage() const { return _damage.total; }
    int getTotalHP() const { return _lost.total; }
    int getTotalBuffHP() const { return _healed.total; }

    // A table for those who balance the game.
    void addGoldClassicTracking(int stage, int gold, bool isWin) {
        _gold += format("%d,%d,%s\n", stage, gold, isWin ? "Win" : "Lose");
    }
    void addGoldEndless(int round, int gold) { addGoldClassicTracking(round, gold, true); }
    const std::string& getGold() const { return _gold; }

private:
    struct Track {
        void add(const std::string& armyId, int amount) {
            byArmy[armyId] += amount;
            total += amount;
        }
        int of(const std::string& armyId) const {
            auto found = byArmy.find(armyId);
            return found == byArmy.end() ? 0 : found->second;
        }
        std::unordered_map<std::string, int> byArmy;
        int total = 0;
    };
    Track _damage, _lost, _healed;
    std::string _gold = "Stage,Gold,Status\n";
};

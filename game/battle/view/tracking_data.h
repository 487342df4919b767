// What each of the player's armies did in the running battle, and the gold that battles gave.
#pragma once

#include <string>
#include <unordered_map>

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
};

// Every army that the player can own, and every enemy.
#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "game/rules/army/army_data.h"

class cArmyListData {
public:
    cArmyListData();

    cArmyData* getArmy(const std::string& id) const;  // an army, else an enemy, else null
    cArmyData* getEnemy(const std::string& id) const;
    cArmyData* getArmyBySkill(const std::string& skill) const;

    const std::vector<std::string>& getListArmy(const std::string& classKey) const;
    std::vector<cArmyData*> getListArmyUnlocked() const;  // without spirits, as the next one
    std::vector<cArmyData*> getListArmyToUnlockFree() const;

    // --- Skills
    bool isArmyUnlocked(const std::string& skill) const;
    bool isSkillUnlocked(const std::string& skill) const { return _skillUnlocked.contains(skill); }
    bool isSkillArmyUnlocked(const std::string& skill) const { return _skillArmyUnlocked.contains(skill); }
    bool isSkillCardWanted(const std::string& skill) const;  // by a cat that the player has
    void updateTalentsUnlocked(const cArmyData& army);

    // --- The army that the player has chosen for each class
    std::string getArmyUsing(const std::string& classKey) const;
    void setArmyUsing(const std::string& id);

    // --- Unlocking
    // Unlocks what is free and due. Returns the first of them, or "".
    std::string checkUnlockArmy(bool showDialog);
    void unlockArmy(const std::string& id, bool noUserExp);
    void checkNewArmy();  // marks what has become due at the current stage

    // --- Experience of the running battle
    void addExp(const std::string& id, int amount);
    void checkExp();  // gives it to the armies

    static bool sortLevelUnlock(const std::string& idA, const std::string& idB);
    void sortListArmy();

    std::vector<std::string> _listArmy, _listSpirit;  // by unlock value
    std::vector<std::string> _listEnemy;              // as in the table of enemies
    std::map<std::string, std::unique_ptr<cArmyData>> _mapArmy, _mapEnemy;
    std::map<std::string, int> _mapExpPending;

private:
    void loadEnemy(const std::string& name);  // of a file under jsons/
    void loadArmy(const std::string& name, const std::string& classKey);
    void welcome(const cArmyData& army);

    std::map<std::string, std::vector<std::string>> _mapClass;
    std::set<std::string> _skillArmyUnlocked;  // of armies that the player has
    std::set<std::string> _skillUnlocked;      // of armies that the player has or could have
    std::map<std::string, std::string> _skillOwner;
};

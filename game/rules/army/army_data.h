// One kind of unit, cat or undead: what its file says, how far the player has brought it, and the numbers
// that it fights with. A battle level, or star, is 1 to 5; an army level starts at 1, and 0 means locked.
#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/expo_value.h"
#include "game/core/json.h"
#include "game/rules/army/attack_type.h"
#include "game/rules/army/talent_obj.h"

class Node;
class cCharacterObj;
class cDataSet;
class cRangeAOE;
class cUnitContent;

struct cRenderData {
    const ulo::Json* character = &ulo::Json::NOTHING;  // the character file
    float scale = 1;
};

class cArmyData {
public:
    cArmyData();
    ~cArmyData();

    // What a file lacks of all that a unit can't do without; "" for a whole one.
    static std::string_view missingKey(const ulo::Json& file);
    void load(const ulo::Json& file, bool isEnemy);

    // --- What its file says
    const std::string& getId() const { return _id; }
    std::string getName() const;  // in the player's language, as the description
    std::string getDesc() const;
    int getClassIndex() const { return _classIndex; }  // in HERO_CLASS_STR, or -1
    bool isSpiritArmy() const;
    const cUnitContent& getUnlockCondition() const { return *_unlocked; }
    const cUnitContent& getPrice() const { return *_price; }

    const ulo::Json& getAttack(std::string_view variant = "") const;
    std::string getAttackType() const;
    bool isMagicAttack() const;
    const cAttackType& getAttackAim() const { return _attackAim; }
    const ulo::Json& getPhysics() const { return *_physics; }
    const ulo::Json& getSkill() const { return *_skill; }
    int getManaPrice(int level) const;
    int getRangeVision() const { return _rangeVision; }
    int getRangeBlind() const { return _rangeBlind; }            // doesn't react to who is nearer; 0 for none
    float getAttkSpeedLimit() const { return _attkSpeedLimit; }  // shortest time between attacks
    bool isBossEndGame() const { return _isBossEndGame; }
    bool isEnemyScaled() const { return _isEnemyScaled; }  // battles may make it stronger
    std::string getDefaultStateToDo() const;

    std::string getRandomVariant() const;
    cCharacterObj* getRenderObj(const std::string& variant) const;  // a new rig

    const std::vector<std::string>& getTalentNames() const { return _talentNames; }
    const std::map<std::string, cTalentObj>& getTalents() const { return _talents; }  // that it defines
    const cTalentObj& getTalent(const std::string& name) const;  // an empty one where there is none
    const ulo::Json& getSkillJson(const std::string& name) const;
    bool isSkillDisable(std::string_view name) const;
    float getIncrease(std::string_view attribute) const;  // in percent, per attribute level
    const std::map<std::string, float, std::less<>>& getIncreases() const { return _increases; }
    const cExpoValue& getExpGain() const { return _expGain; }

    const ulo::Json& getData() const { return *_data; }
    void setData(const ulo::Json& data) { _data = &data; }
    int getRarity() const { return _rarity; }  // in RARITY_NAME
    void setRarity(int rarity) { _rarity = rarity; }
    int getLevelDefault() const { return _levelDefault; }
    void setLevelDefault(int level) { _levelDefault = level; }
    int getGroupReward() const { return _groupReward; }  // what an enemy drops
    void setGroupReward(int group) { _groupReward = group; }
    cRenderData getRenderData() const { return _renderData; }
    void setRenderData(cRenderData render) { _renderData = render; }
    const std::string& getClassType() const { return _classType; }  // of HERO_CLASSES, or "spirit"
    void setClassType(std::string classKey) { _classType = std::move(classKey); }
    const std::string& getDefaultState() const { return _defaultState; }
    void setDefaultState(std::string state) { _defaultState = std::move(state); }
    const std::string& getForceDefaultState() const { return _forceDefaultState; }
    void setForceDefaultState(std::string state) { _forceDefaultState = std::move(state); }
    const std::string& getDieToRebornArmyID() const { return _dieToRebornArmy; }
    void setDieToRebornArmyID(std::string id) { _dieToRebornArmy = std::move(id); }
    float getBounceForce() const { return _bounceForce; }
    void setBounceForce(float force) { _bounceForce = force; }
    int getEvovleMax() const { return _evovleMax; }
    void setEvovleMax(int count) { _evovleMax = count; }
    int getPower() const { return _power; }
    void setPower(int power) { _power = power; }
    int getBlockKnock() const { return _blockKnock; }
    void setBlockKnock(int block) { _blockKnock = block; }
    bool getIsOrc() const { return _isOrc; }  // an enemy
    void setIsOrc(bool isEnemy) { _isOrc = isEnemy; }
    int getHPOffsetY() const { return _hpOffsetY; }  // of the health bar
    void setHPOffsetY(int offset) { _hpOffsetY = offset; }

    // --- What it fights with, at a battle level. Attribute level and evolve count -1 mean the player's own,
    // and so do missing sets of worn equipment and gems.
    int getHealth(int level, int attributeLevel = -1, int evolve = -1, const cDataSet* equipment = nullptr,
                  const cDataSet* gems = nullptr) const;
    int getDamageRange(int level, int attributeLevel = -1, int evolve = -1,
                       const cDataSet* equipment = nullptr, const cDataSet* gems = nullptr) const;
    int getDamageMelee(int level, int attributeLevel = -1, int evolve = -1,
                       const cDataSet* equipment = nullptr, const cDataSet* gems = nullptr) const;
    float getArmor(int level, int attributeLevel = -1, int evolve = -1, const cDataSet* equipment = nullptr,
                   const cDataSet* gems = nullptr) const;
    float getArmorMagic(int level, int attributeLevel = -1, int evolve = -1,
                        const cDataSet* equipment = nullptr) const;
    static constexpr float kSpeedUnit = 120;  // of files and screens, for one step
    float getSpeed(int level, int attributeLevel = -1, const cDataSet* equipment = nullptr,
                   const cDataSet* gems = nullptr) const;  // a step
    float getAttkSpeed(int level, int attributeLevel = -1, const cDataSet* equipment = nullptr,
                       const cDataSet* gems = nullptr) const;
    bool isMaxAtkSpd(int level) const;
    int getHealthMagic(int level, int attributeLevel = -1) const;
    float getHealthMagicRecover(int level, int attributeLevel = -1) const;
    int getRangeAttack(int level, int attributeLevel = -1, const cDataSet* gems = nullptr) const;
    int getRangeAttackMelee(int = 1, int = -1) const { return _rangeAttackMelee; }  // the same at every level
    cRangeAOE getRangeAOE(int attributeLevel = -1) const;
    float getRadiusAOE(int attributeLevel = -1) const;
    int getMissRatio(const cDataSet* equipment = nullptr, const cDataSet* gems = nullptr) const;
    int getLifeSteal(const cDataSet* gems = nullptr) const;
    int getCriticalPercent(const cDataSet* gems = nullptr) const;

    // What these are made of.
    float getAttributeLevel(std::string_view attribute, int attributeLevel, int evolve) const;  // in percent
    float getEquipAttr(std::string_view attribute, int levelIndex, const cDataSet* equipment) const;
    float getGemType(std::string_view type, std::string_view column, const cDataSet* gems = nullptr) const;
    float getGemTypeBest(std::string_view type, std::string_view column,
                         const cDataSet* gems = nullptr) const;

    // As screens show them, by the names of ATTRIBUTE_INFOS.
    float getAttributeValue(std::string_view attribute, int level, int attributeLevel, int evolve) const;
    std::string getAttribute(std::string_view attribute, int level) const;
    std::string getNextAttribute(std::string_view attribute, int level) const;
    int getMyPower(float extra) const;

    // --- How far the player has brought it
    int getCurLevel() const;
    bool isUnlocked() const { return getCurLevel() > 0; }
    void unlockArmy();
    int getCurExp() const;
    int getRequireExp(int level = -1) const;  // -1 means the current level
    void addExp(int amount);
    void upgradeLevel(std::string& unlockedTalent);                   // as far as the experience goes
    int getNextLevel(int gain, int& remaining, int& required) const;  // with so much more experience
    std::string checkSkillUnlock();                                   // the last talent that it unlocked
    static std::vector<std::string> _listArmyLevelUp;                 // waiting to be celebrated

    int getPointTotal(int level = -1) const;
    int getCurAttributePoint() const;  // not yet spent
    int getCurAttributeLevel(std::string_view attribute) const;
    bool isAttributeCanUpgrade(std::string_view attribute) const;
    void upgradeAttribute(std::string_view attribute);
    void resetAttribute(std::string_view attribute);
    void resetAttribute();      // all of them
    int getResetPrice() const;  // gold
    void buyResetAttribute();   // or tells the player that the gold doesn't suffice

    int getCurEvovle() const;
    bool isFullyEvolved() const { return getCurEvovle() >= _evovleMax; }
    int getCurCardEvovle() const;
    bool isCardWanted() const;  // those it has don't suffice for all evolutions to come
    void addMaterialEvovle(int amount);
    int getRequireCardEvovle() const;
    int getPriceEvovle() const;
    int getLevelRequire() const;  // for the next evolve
    bool evovleArmy();            // or tells the player what is missing

    bool isDue() const;  // it may be had now, for its price
    bool isNewArmy() const;
    void setNewArmy(bool isNew);
    bool isUsing() const;   // chosen for its class
    bool isNotify() const;  // the player can improve something
    bool canRaiseAttribute() const;

    // --- What it wears: sheet rows in six slots, gems in three
    static constexpr int kEquipSlots = 6, kGemSlots = 3;
    int getEquipId(int slot, const cDataSet* equipment = nullptr) const;  // -1 for none
    void setEquipId(int slot, int id);
    // Takes a piece out of the bag, or nothing for -1; what was worn goes back there. False when the bag
    // lacks it.
    bool wear(int kind, int position);
    int getNumSetCombo(int slot, int equipmentId) const;  // other slots with that piece
    // "" while the slot is locked, "-1" when it is empty.
    std::string getSlotGem(int slot, const cDataSet* gems = nullptr) const;
    void addSlotGem(int slot, const std::string& gem);
    int getMaxNumGem() const;
    bool unlockSlotGem();
    bool isNotifyUnlockGem() const;
    void checkDataOldVersion();

    // --- Its pictures
    Node* getAnim(int star) const;  // the idle unit
    std::string getIconPromote(int level, const std::string& variant) const;
    std::string getBorder() const;
    std::string getBGLevel() const;
    std::string getBorderItem(int rarity = -1) const;
    std::string getClassTypeIcon() const;

private:
    template <class T>
    using PerLevel = std::array<T, 5>;

    void loadLooks(const ulo::Json& file);
    void loadRules(const ulo::Json& file);
    void loadLevels(const ulo::Json& file);
    void loadTalent(const ulo::Json& entry);
    int equippedDamage(int damage, int level, const cDataSet* equipment, const cDataSet* gems) const;
    float gemValue(int slot, std::string_view type, std::string_view column, const cDataSet* gems) const;
    static bool isGem(std::string_view slotText);
    int firstLockedGemSlot() const;  // within its allowance; -1 for none
    bool canLevelUp() const;
    bool canWearBetter() const;
    bool canRaiseTalent() const;
    std::string pointKey() const;
    std::string attributeKey(std::string_view attribute) const;

    std::string _id, _classType, _defaultState, _forceDefaultState, _dieToRebornArmy;
    const ulo::Json *_data = &ulo::Json::NOTHING, *_attack = _data, *_skill = _data, *_physics = _data;
    cRenderData _renderData;
    cAttackType _attackAim;
    std::unique_ptr<cUnitContent> _unlocked, _price;
    std::vector<std::string> _variants, _disabledSkills, _talentNames;
    std::map<std::string, cTalentObj> _talents;
    std::map<std::string, float, std::less<>> _increases;
    cExpoValue _expGain;

    PerLevel<int> _damageRange{}, _damageMelee{}, _health{}, _hpMagic{}, _armor{}, _armorMagic{}, _mana{},
        _rangeAttack{};
    PerLevel<float> _speed{}, _speedAttack{}, _hpMagicRecover{};
    int _rangeAttackMelee = 0, _rangeVision = 0, _rangeBlind = 0, _critPercent = 0, _missRatio = 0;
    int _classIndex = -1, _rarity = 0, _levelDefault = 0, _groupReward = 0, _evovleMax = 0, _power = 0;
    int _blockKnock = 0, _hpOffsetY = 0;
    float _attkSpeedLimit = 0.4f, _bounceForce = 0;
    bool _isOrc = false, _isBossEndGame = false, _isEnemyScaled = false;
};

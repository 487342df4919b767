// A unit of the battle: a cat, an undead, a totem, or a castle. Its team updates it once a tick. What is seen
// of it is told in unit_figure.h, where it stands in field_body.h.
//
// Castles and totems have no army, rig, state machine or knock-back: what asks a unit for one of these must
// take a null. Units look at each other through Weak: who has died goes after a while.
//
// Each part below has its own file: hero.cpp, hero_stats.cpp, hero_hit.cpp and so on.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "game/battle/units/hero_stats.h"
#include "game/battle/units/marker_point.h"
#include "game/battle/units/unit_figure.h"
#include "game/core/json.h"

class cAttack;
class cBehaviorAction;
class cBehaviorBounce;
class cHealthEffect;
class cHeroGetNode;
class cHeroSkill;
class cStateMachine;
class cStateMachineBehavior;
class cTeam;
class UnitProgress;
struct cAttackInfo;

class cHero : public UnitFigure {
public:
    // --- Its life (hero.cpp)
    static cHero* create(const cHeroInfo& info);  // null for an id that names nobody
    cHero();
    ~cHero() override;

    cTeam& friends() const;
    cTeam& enemies() const;
    inline static int kGenerateIdx = 0;  // the next unit's number in this battle
    int getGenerateIdx() const { return _generateIdx; }
    int getGroupId() const { return _groupId; }  // in which it was spawned
    void setGroupId(int group) { _groupId = group; }

    virtual void onUpdate(float dt);
    void setPause(bool pause);             // with all that moves on it
    void setSpeedUp(float factor);         // of the battle
    void setSpeedUpDefault(float factor);  // of its own animations, on top of that
    void addDebugRange();                  // draws what it reaches and sees
    void removeDebugRange();
    inline static bool _isShowRangeDebug[2] = {};  // by team

    // --- Skills and states
    cHeroSkill* getSkill(std::string_view name) const;  // null for who lacks it, and for the dead
    template <class T>
    T* getSkill(std::string_view name = T::COMPONENT_NAME) const {
        return dynamic_cast<T*>(getSkill(name));
    }
    const std::vector<cHeroSkill*>& getSkills() const { return _skills; }
    void enterSkill(cHeroSkill* skill) { _skills.push_back(skill); }  // for the skills themselves
    void leaveSkill(cHeroSkill* skill) { std::erase(_skills, skill); }
    void cancelSkill();
    void setFullCountDownSkill();
    void addSkillImportal();
    bool isSkillDisable(std::string_view name) const;
    void addHeroEffect(cHeroGetNode* effect);
    Node* getHeroEffect(std::string_view name) const;

    cStateMachine* getStateMachine() const;
    cStateMachineBehavior* getCurState() const;
    std::string_view getCurStateName() const;  // empty without one
    cStateMachineBehavior* setStateBehavior(std::string_view name);
    cStateMachineBehavior* setPriorityState(std::string_view name);
    template <class T>  // null when the unit does not do so now: skip what you wanted to tell the behaviour
    T* setStateBehavior(std::string_view name) {
        return dynamic_cast<T*>(setStateBehavior(name));
    }
    template <class T>
    T* setPriorityState(std::string_view name) {
        return dynamic_cast<T*>(setPriorityState(name));
    }
    void playStateDefault();
    cBehaviorAction* playAnimPiority(const std::string& anim);
    // With "rage_" for the enraged, and with "range_" while a hybrid strikes from afar.
    std::string getAnimName(const std::string& name) const;
    cBehaviorBounce* getBounce() const { return _bounce; }

    void setVisibleAssasin(bool visible);  // only those who can dash know how to hide
    void checkForceVisibleAssasin();

    // --- What it fights with, at this moment (hero_stats.cpp)
    const HeroStats& getStats() const { return _stats; }
    void setArmorBase(int armor, int armorMagic);  // for castles
    void setRangeVision(int range) { _stats.rangeVision = float(range); }
    int getDamage() const;
    int getArmorPure() const;
    int getArmorMagic() const;
    int getArmor() const;          // may be negative
    float getAttackSpeed() const;  // seconds from one strike to the next
    bool isReadyToAtk() const;
    float getSpeed() const;  // a step
    int getCriticalPercent() const;
    bool isCritical() const;                                              // rolls the dice
    float getGemType(std::string_view type, std::string_view key) const;  // of all its gems
    float getGemTypeBest(std::string_view type, std::string_view key) const;
    const ulo::Json& getAttackType() const { return *_attackType; }
    std::string getAttackTypeStr() const { return _attackType->toString("type"); }
    bool isHyridRange() const { return isSubState(SUB_HYBRID); }
    bool isHitAndRun() const { return _stats.isHitAndRun && !_isMeleeAtk; }
    bool getIsMeleeAtk() const { return _isMeleeAtk; }
    void setIsMeleeAtk(bool melee) { _isMeleeAtk = melee; }

    // --- Hits (hero_hit.cpp)
    void getHit(cAttack* attack);                           // as its main target
    void getHit(const cAttackInfo& info, bool viewNumber);  // viewNumber: as a critical one
    virtual void getHitPureDamage(const cAttackInfo& info, bool showNumber, bool showCrit);
    void bounceCharacter(float force, Vec2 direction);

    // --- Health, and what others put on it (hero_health.cpp)
    float getHealth() const { return _health; }
    int getMaxHealth() const { return _maxHealth; }
    int getHealthPercent() const { return _healthPercent; }
    bool isFullHealth() const { return int(_health) >= _maxHealth; }
    void setHealth(float health);                               // nothing heals the dead
    virtual void setMaxHealth(int maxHealth, int magicHealth);  // and fills both
    void refeshMaxHealth();
    void recoverHealth(float amount, bool showEffect, cHero* healer);
    void getStunSkill(float seconds, bool strike);
    void getPoisonEffect(cHero* source, int damage, float seconds);
    void getDeepCut(float seconds, float percent);
    void getReduceArmorEffect(int amount, float seconds);
    void setArmorReduce(int amount);
    void setPercentSlow(int percent) { _percentSlow = percent; }
    void setPercentSlowAtkSpd(int percent) { _percentSlowAtkSpd = percent; }
    virtual void updateBloodBar();
    void removeShield();  // the one that it carries
    bool isHaveShield() const;

    // --- Death (hero_death.cpp)
    virtual void playDie();
    void setDie();   // at the end of its death: its successors rise, and it leaves
    void destroy();  // leaves the battle at once; see cGameView::loseHero
    cHero* setReborn();
    void descreaseArmy();
    bool canRevive() const;  // a golem, as often as its skill says
    void killSelf();
    void reset();  // for a unit that is used again

    // --- Merging (hero_merge.cpp)
    bool isCanMerge() const;
    cHero* transformHero(const std::string& armyId);  // who stands there now, one star higher
    void playEffectMergeVariant();
    void showExpGain(int exp);  // of its army
    void addUpStar(int slot);   // onto the castle, for good

    // --- Its own attacks (hero_attack.cpp)
    cAttack* createAttack(cHero* target, int damage);  // launched; null without an attack type
    cAttack* createHealAttack(cHero* ally);
    std::string getAtkRender() const { return _attackType->toString("render"); }
    Vec2 getPosWeapon() const;
    float _atkCoolDown = 0;  // seconds until the next strike; its behaviours set it
    int _nextCrit = -1;      // its next attack: 1 is critical, 0 is not, -1 as the dice fall

    // --- Whom it turns to (hero_target.cpp)
    cHero* getHeroToAttack();  // whom it likes best now
    void findHeroTarget();     // and goes there
    bool isCanAttack(const cHero* target) const;
    void checkMeleeAtk(const cHero* target);
    float getRangeToAttack() const { return _stats.rangeAttack ? _stats.rangeAttack : _stats.rangeMelee; }
    float getRangeToAttack(const cHero* target) const { return getRangeToAttack() + target->getRadius(); }
    bool isInRangeBlind(const cHero* other) const;
    bool isInRange(const cHero* other) const;  // sees it
    bool isInRangeToAttack(const cHero* target, int reach = 0) const;
    Vec2 getPosAIM(const cHero* target) const;
    Weak<cHero> _orderedTarget;  // by the player

    // The four places around it where attackers stand.
    int getLinkConnectAvail(const cHero* attacker) const;  // -1 for none
    void setLinkConnect(int slot, cHero* attacker);
    int getNumLinked() const { return _numLinked; }
    int getNumLinkedDash() const { return _numLinkedDash; }
    bool isLinkConnected() const;  // its partner is linked to it, too
    Weak<cHero> _linkPartner;      // whom a tank has locked onto

    // --- Where it stands (hero_place.cpp)
    void setPosHeroWithTeam(Vec2 position);              // mirrored for the arena's opponent
    void updateMovement(Vec2 destination, float speed);  // one step; speed 0 is its own
    Vec2 getRandomPosAtk() const;
    Vec2 getRandomPosMove() const;
    Vec2 getRandomPosCover(const cHero* target) const;
    Vec2 getRanomPosAround(int radius) const;
    Vec2 getPosIdle() const;
    void updateMarkerPoint(bool random);  // takes a spot of its formation, and gives the last one back
    void freeMarkerPoint();
    const cMarkerPoint& getMarkerPoint() const { return _markerPoint; }
    cMarkerPoint _fixMarkerPoint;  // where it must stand, if it must
    Vec2 _posMarkAround;           // where it was sent: STATE_MOVE_TO leads there
    float _moveDelay = 0;          // seconds until it may choose another way to its target

protected:
    void load();
    void addStateMachine();
    void addPhysics();

    // What a castle sets for itself.
    int _numLinked = 0, _numLinkedDash = 0;
    int _hitsTaken = 0;

private:
    class HitIntake;  // hit_intake.h

    // --- Steps of its life
    void warnEnemies();
    void updateDeath(float dt);
    void recoverMagicHealth(float dt);
    void updateEffects(float dt);
    void freeGoneLinks();

    // --- Loading
    void placeAtRightEdge();
    UnitProgress progress() const;
    void loadStats();
    void loadNumbers();
    void loadTalents();

    // --- Hits and health
    bool escapesHit() const;  // hidden, dodging, or sheltered
    void getHeadShot(cHero* attacker);
    bool takesStatuses() const;

    // --- Merging
    void levelUp();
    cHero* replaceBy(const std::string& armyId);
    void handOver(cHero& unit);
    void playEffectMerge();

    // --- Its attacks
    void launch(cAttack& attack, Vec2 aim);
    bool decideCritical();
    void addBounce(cAttack& attack, int damage);

    const ulo::Json* _attackType = &ulo::Json::NOTHING;
    int _generateIdx = -1, _groupId = -1;

    HeroStats _stats;
    int _armorReduce = 0, _percentSlow = 0, _percentSlowAtkSpd = 0;
    bool _isMeleeAtk = false;

    float _health = 50, _magicHealth = 150, _maxMagicHealth = 150, _magicClock = 0;
    int _maxHealth = 50, _healthPercent = 100;
    bool _isHalfHealthTold = false;

    std::array<Weak<cHero>, 4> _links;
    cMarkerPoint _markerPoint;

    std::vector<cHeroSkill*> _skills;  // in the order in which they came; the node owns them
    std::vector<Weak<cHeroGetNode>> _effects;
    Weak<cStateMachine> _stateMachine;
    Ref<cBehaviorBounce> _bounce;

    Ref<cHealthEffect> _healthEffect;
    float _speedUp = 1, _speedUpDefault = 1;
    bool _isPaused = false;
};

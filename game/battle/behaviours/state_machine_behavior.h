// One thing that a unit can be doing. Its machine makes it at first use and keeps it: fields last from one
// time to the next.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "game/battle/units/hero.h"

class cStateMachineBehavior : public Object {
public:
    cStateMachineBehavior(cHero* owner, std::string animName)
        : _owner(owner), _animName(std::move(animName)) {}

    virtual void onStateEnter();  // plays its animation; also when it goes on after a priority behaviour
    virtual void onStateUpdate(float /*dt*/) {}
    virtual void onStateExit() {}
    virtual void invoke(std::string_view /*event*/, cHero* /*other*/) {}  // those of EVENT_…

    const std::string& getStateName() const { return _stateName; }
    void setStateName(std::string name) { _stateName = std::move(name); }
    std::string getAnimName() const;                    // in the unit's present form
    void comeRound();                                   // its unit can walk again
    bool getIsInAction() const { return _isInAction; }  // in the middle of a strike
    void setIsInAction(bool inAction) { _isInAction = inAction; }
    bool isLocked() const { return _isLocked; }  // nothing of its kind takes its place

protected:
    // False once a step of its update has told the unit to do something else: the update ends there.
    bool isRunning() const;

    // Whether that attacker is worth leaving the target for.
    bool prefers(const cHero* attacker, const cHero* target) const;

    void playOnce();  // its animation; then the unit goes on with what it did before
    // Runs at the frame at which that action of the rig hits, or at once when it has none.
    void atHitFrame(const std::string& action, std::function<void()> hit);

    cHero* const _owner;  // the machine goes with its unit
    std::string _animName;
    bool _isInAction = false, _isLocked = false;

private:
    std::string _stateName;
};

// --- What a running behaviour may be told, with the other unit where there is one
inline constexpr const char* EVENT_CHECK_GET_HIT = "check_get_hit";    // by its attacker
inline constexpr const char* EVENT_CHECK_RELINK = "check_relink";      // somebody has linked to the unit
inline constexpr const char* EVENT_FORCE_RELINK = "force_relink";      // link to this one
inline constexpr const char* EVENT_CHECK_POS_MOVE = "check_pos_move";  // look for a place to stand
inline constexpr const char* EVENT_TAKE_POST = "take_post";            // it belongs where it stands now
inline constexpr const char* EVENT_FIRST_DROP = "first_drop";          // stand still for a second
inline constexpr const char* EVENT_BOOMERANG_BACK = "boomerang_back";

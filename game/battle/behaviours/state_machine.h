// Decides which of its behaviours a unit follows. A priority behaviour (a skill, death) runs over the current
// one, which then goes on. A new behaviour needs a row in the list of state_machine.cpp.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/scene/component.h"
#include "game/battle/behaviours/state_machine_behavior.h"

class cStateMachine : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cStateMachine";

    cStateMachine() { setName(COMPONENT_NAME); }

    // These give what runs then, and null when the name is unknown or something stronger runs: the caller
    // skips what it wanted to tell the behaviour. A state asked for during a priority behaviour comes after
    // it.
    cStateMachineBehavior* setState(std::string_view name);
    cStateMachineBehavior* setPriorityState(std::string_view name);
    void removePriorityState(bool force);  // a locked one only by force
    cStateMachineBehavior* setParallelState(std::string_view name);
    void removeParallelState();
    template <class T>
    T* setState(std::string_view name) {
        return dynamic_cast<T*>(setState(name));
    }
    template <class T>
    T* setPriorityState(std::string_view name) {
        return dynamic_cast<T*>(setPriorityState(name));
    }

    cStateMachineBehavior* getCurState() const { return _priorityState ? _priorityState : _currentState; }
    cStateMachineBehavior* getPriorityState() const { return _priorityState; }
    cStateMachineBehavior* getParallelState() const { return _parallelState; }
    cStateMachineBehavior* getState(std::string_view name) const;  // if it runs
    template <class T>
    T* getState(std::string_view name) const {
        return dynamic_cast<T*>(getState(name));
    }

    void onUpdate(float dt);  // by the unit
    void onExit() override;   // behaviours end when the unit leaves the scene

private:
    cStateMachineBehavior* find(std::string_view name);  // makes it at first use

    std::map<std::string, Ref<cStateMachineBehavior>, std::less<>> _states;
    cStateMachineBehavior *_currentState = nullptr, *_priorityState = nullptr, *_parallelState = nullptr;
    std::string _pendingStateName;
};

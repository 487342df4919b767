// The animated body of a unit, made from a character file.
#pragma once

#include "game/core/json.h"
#include "game/ui/node_action.h"

// One of the things that a character can do.
class cCharacterAction {
public:
    explicit cCharacterAction(const ulo::Json& action) : _action(&action) {}
    std::string getAnimName() const { return _action->toString("anim"); }
    bool getIsLoop() const { return _action->toBoolean("loop"); }

private:
    const ulo::Json* _action;
};

class cCharacterObj : public cNodeAction {
public:
    static cCharacterObj* create(const ulo::Json& character);

    void loadSkinStar(int star);  // the pictures of a battle level

    // By their places in the character file.
    cCharacterAction getAction(int index) const {
        return cCharacterAction(_dictChar->at("actions").at(index));
    }
    void playAction(int index);

private:
    const ulo::Json* _dictChar = nullptr;
};

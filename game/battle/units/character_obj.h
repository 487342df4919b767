// The animated body of a unit, made from a character file.
#pragma once

#include "game/core/json.h"
#include "game/ui/node_action.h"

class cCharacterObj : public cNodeAction {
public:
    static cCharacterObj* create(const ulo::Json& character);

    void loadSkinStar(int star);  // the pictures of a battle level

private:
    const ulo::Json* _dictChar = nullptr;
};

// Announces what the player has got by winning a stage for the first time. Once it has been seen, the
// battle's result opens.
#pragma once

#include <string>

#include "engine/scene/node.h"

class cFeatureUnlock {
public:
    // What the triggers name for the stage. The player gets it at once.
    static void createFeatures(Node* parent, const std::string& key, Vec2 position);
    static void createNewCardSpell(Node* parent, const std::string& spellId, Vec2 position);
};

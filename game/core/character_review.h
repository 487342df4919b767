// For developers: shows one unit and plays what it can do.
#pragma once

#include "engine/scene/scene.h"

class sCharacterReview : public Scene {
public:
    static sCharacterReview* create() { return make<sCharacterReview>(); }
    bool init() { return true; }
    void onEnter() override;
};

// The topmost node of a screen.
#pragma once

#include "engine/scene/node.h"

class Scene : public Node {
public:
    Scene();  // as large as the visible part of the screen

private:
    friend class Loop;
    void enterStage() { enterTree(); }
    void leaveStage();  // ends all that goes on in it; what is left is a picture
};

// Base of the scenes that show one layout.
#pragma once

#include <string>

#include "engine/scene/scene.h"

class cNodeAction;

class sScene : public Scene {
public:
    sScene();
    bool init() { return true; }
    void init(const std::string& layout);  // nothing for an empty path

    Node* getUI() const;  // the layout's top node

    static void warnUnlessSaved();  // tells the player that the disk is full, if it is

    // Dialogs have come or gone: what they leave to be seen.
    virtual void onDialogs(bool /*isSceneShown*/, bool /*isWalletShown*/) {}

protected:
    Weak<cNodeAction> _layoutAction;  // plays the layout's animations
};

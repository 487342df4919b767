// Presents something that the player has never had before: a skill's card, a gem, a spell.
#pragma once

#include "game/rules/goods/unit_content.h"
#include "game/ui/dialogs/dialog.h"

class cDialogNewUnit : public cDialog {
public:
    bool init() { return true; }  // the layout depends on what is shown
    void onEnter() override;
    void onKeyRelease() override {}  // it closes with a tap only

    void showNewContent(const cUnitContent& content);
};

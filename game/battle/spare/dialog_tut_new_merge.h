// The recipe of a new hybrid army, which never comes as a card: the two cats that merge into it. The
// lessons of merging tell the same.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogTutNewMerge : public cDialog {
public:
    // Null without a recipe, or when other cats of the player's have taken these places.
    static cDialogTutNewMerge* showRecipe(const std::string& hybrid);

    bool init() { return cDialog::init("dialogs/dialog_tut_new_merge.csb"); }
    void onEnter() override;
    void onExit() override;
};

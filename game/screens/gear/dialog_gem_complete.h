// Celebrates a gem that has been made of three others.
#pragma once

#include <string>

#include "game/ui/dialogs/dialog.h"

class cDialogGemComplete : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/gem_completed.csb"); }
    void onEnter() override;
    void onExit() override;

    void setGemId(const std::string& id);
};

// The cats that go to the arena, before the search for a rival. Nothing leads here yet: the map goes straight
// to the search.
#pragma once

#include <string>

#include "game/ui/dialogs/dialog.h"

class cDialogPvP : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_pvp.csb"); }
    void onEnter() override;

    void setArmySlot(int slot, const std::string& armyId);  // an empty id empties the slot
};

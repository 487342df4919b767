// The player's gear of one kind, to choose a piece from.
#pragma once

#include <functional>

#include "game/ui/dialogs/dialog.h"

class cEquipNode;

class cDialogListEquip : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_list_equip.csb"); }
    void onEnter() override;

    void showListEquip(int kind);  // of eEquipment

    std::function<void(cEquipNode*)> _callBackSelect;

private:
    void ask(cEquipNode* piece);
};

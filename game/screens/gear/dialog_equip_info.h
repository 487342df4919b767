// One piece of gear or a gem. It changes nothing itself: the opener does, in the callback of the button.
#pragma once

#include <string>

#include "game/ui/dialogs/dialog.h"

class cEquipment;

class cDialogEquipInfo : public cDialog {
public:
    static cDialogEquipInfo* create() { return make<cDialogEquipInfo>(); }  // the caller adds it
    bool init() { return cDialog::init("dialogs/dialog_equip_info.csb"); }
    void onEnter() override;

    // `worn` pieces of its set light up as many bonuses.
    void setEquip(int kind, int position, int worn);
    void setEquip(int kind, const std::string& id, int worn);
    void bindEquip(const cEquipment& piece, int worn);

    void setTypeArmyInfo() { setButtons(true, false); }   // worn: take it off, or change it
    void setTypeEquipInfo() { setButtons(false, true); }  // in the bag: put it on
    void setTypeWatch() { setButtons(false, false); }

    Callback _callBackUnequip, _callBackChange, _callBackEquip;

private:
    void setButtons(bool isWorn, bool isInBag);
    void wire(const char* button, Callback cDialogEquipInfo::* answer);
};

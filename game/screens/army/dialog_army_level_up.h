// Armies that have gained a level, one after the other: their new points can be spent right here.
#pragma once

#include <string>

#include "game/core/data_listener.h"
#include "game/ui/dialogs/dialog.h"

class cArmyData;

class cDialogArmyLevelUp : public cDialog {
public:
    static cDialogArmyLevelUp* create() { return make<cDialogArmyLevelUp>(); }  // the caller adds it
    static bool openNext();  // for the first of cArmyData::_listArmyLevelUp, if there is one
    bool init() { return cDialog::init("dialogs/dialog_upgrade_attr.csb"); }
    void onEnter() override;
    void onExit() override;
    void onKeyRelease() override { leave(); }

    void loadArmy(const std::string& id);

private:
    void loadInfosAttribute();
    void leave();

    cArmyData* _army = nullptr;
    cDataListener _saves;
};

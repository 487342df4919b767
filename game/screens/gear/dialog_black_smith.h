// The forge: what can be made of three lesser pieces, by kind, and the anvil that does it.
#pragma once

#include "game/ui/dialogs/page.h"
#include "game/ui/tab_row.h"

class cEquipNode;
class cMergeEquipNode;
class ScrollView;

class cDialogBlackSmith : public Page {
public:
    cDialogBlackSmith() : Page({.wallet = true}) {}
    bool init() { return cDialog::init("dialogs/dialog_blacksmith.csb"); }
    void onEnter() override;
    void onExit() override;

    cDialog* reload() override;

    void setTab(int kind);  // of eEquipment
    void setFreeEvovleWeapon();

private:
    void loadEquip(bool selectFirst);
    cEquipNode* cellAt(size_t index);
    void select(cEquipNode* piece);
    void checkNotify();

    TabRow _tabs;
    Weak<ScrollView> _list;
    Weak<cMergeEquipNode> _mergeNode;
};

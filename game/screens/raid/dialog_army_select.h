// The player picks a cat for an expedition. Those that can't go say why.
#pragma once

#include <functional>
#include <string>

#include "game/ui/dialogs/dialog.h"

class cArmyData;

class cDialogArmySelect : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/raid/army_list_select.csb"); }
    void onEnter() override;

    void loadListArmyRaid(const std::string& requiredClass, int requiredLevel);  // "-1" for any class
    std::function<void(cArmyData*)> _callBackSelect;                             // then it closes

private:
    void select(cArmyData* army);
};

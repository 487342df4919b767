// A small choice among the battle items that the player owns and that have no slot yet.
#pragma once

#include <functional>
#include <string>

#include "game/ui/dialogs/dialog.h"

class cDialogSelectItem : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/select_items.csb"); }
    void onEnter() override;

    void setPosShow(Vec2 position);  // comes up there

    std::function<void(const std::string& itemId)> _callBackSelect;  // "" when it is closed

private:
    void addItems();
    void choose(const std::string& itemId);
};

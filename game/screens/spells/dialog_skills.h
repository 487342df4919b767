// The player's spells, in the order in which the campaign brings them.
#pragma once

#include <vector>

#include "game/ui/dialogs/page.h"

class cSkillNode;
class Widget;

class cDialogSkills : public Page {
public:
    cDialogSkills() : Page({.wallet = true}) {}
    bool init() { return cDialog::init("dialogs/dialog_skills.csb"); }
    void onEnter() override;

    void refesh();  // every row: they share the player's money
    Widget* getBtnUp(int row) const;
    void setFree(int row);

private:
    void addSkills();

    std::vector<Weak<cSkillNode>> _rows;
};

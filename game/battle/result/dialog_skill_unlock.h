// Celebrates new talents, one after the other.
#pragma once

#include <string>
#include <vector>

#include "game/ui/dialogs/dialog.h"

class cDialogSkillUnlock : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_unlock_skill.csb"); }
    void onEnter() override;

    void setListTalent(const std::vector<std::string>& names);

private:
    void updateCurTalent();
    void next();
    void nameButton();

    std::vector<std::string> _listTalent;
    size_t _current = 0;
    Weak<cNodeAction> _skill, _fireworks;
};

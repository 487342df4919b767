// Asks before three gems become one of the next kind. The opener merges them, in `_callBackConfirm`.
#pragma once

#include <string>

#include "game/ui/dialogs/dialog.h"

class cDialogConfirmMerge : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_confirm_merge.csb"); }
    void onEnter() override;

    void setGemId(const std::string& id);  // of those that are used up

    Callback _callBackConfirm;  // gems and money are there

private:
    void confirm();

    std::string _gemId;
};

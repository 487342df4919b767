// Shows in a lesson which units merge, again and again until the player has understood.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cTipMerge;

class cDialogTips : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_tips.csb"); }
    void onEnter() override;
    void onKeyRelease() override;

    void setTipMergeArmy(const std::string& army);  // two of it
    void setTipMergeArmy(const std::string& first, const std::string& second, const std::string& result);

    Callback _callBackBtnClose;  // also for the back key

private:
    cTipMerge* addTip();
    void leave();
};

// Stands before an endless run: go on with the saved one, or begin anew.
#pragma once

#include "game/dialogs/dialog.h"

class cDialogPlayEndless : public cDialog {
public:
    static cDialogPlayEndless* create() { return make<cDialogPlayEndless>(); }  // the caller adds it
    bool init() { return cDialog::init("dialogs/dialog_play_endless.csb"); }
    void onEnter() override;
    void onExit() override;

    void setText(const std::string& text);
    void setTitleConfirm(const std::string& text);
    void setTitleClose(const std::string& text);
    void setCallBackCancel(Callback callback);  // also shows the button for it
    void setJustPlay();                         // there is nothing to go on with

    Callback _callBackConfirm, _callBackBtnClose;

private:
    Callback _callBackCancel;  // a touch beside the dialog
};

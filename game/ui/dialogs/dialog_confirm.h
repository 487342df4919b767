// A question with two answers, and a third one for who wants it. An answer closes the dialog after its
// callback; the back key closes it without one.
#pragma once

#include "game/ui/dialogs/dialog.h"

class cDialogConfirm : public cDialog {
public:
    cDialogConfirm() : cDialogConfirm(Around{.banner = true}) {}
    static cDialogConfirm* create() { return make<cDialogConfirm>(); }  // the caller adds it
    bool init() { return cDialog::init("dialogs/dialog_yes_no.csb"); }
    void onEnter() override;

    void setText(const std::string& text);  // may have colour marks
    void setTitleConfirm(const std::string& text);
    void setTitleClose(const std::string& text);
    void setCallBackCancel(Callback callback);  // also shows the button for it

    Callback _callBackConfirm, _callBackBtnClose;

protected:
    explicit cDialogConfirm(Around around) : cDialog(around) {}
    void wire(const char* button, Callback cDialogConfirm::* answer);

    Callback _callBackCancel;
};

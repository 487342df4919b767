// Asks for one to five stars. Who gives many is led on to the store; who has answered is not asked again.
#pragma once

#include <array>

#include "game/ui/dialogs/dialog.h"

class Widget;

class cDialogRate : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_rate_2.csb"); }
    void onEnter() override;

    static bool isWanted();  // a battle has asked for it; true only once for each
    void playStar(int count);

private:
    static constexpr int kStars = 5;
    void submit();

    Weak<Widget> _btnSubmit;
    std::array<Weak<cNodeAction>, kStars> _starActions;
    int _rateStar = 0;
};

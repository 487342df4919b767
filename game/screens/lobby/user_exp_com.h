// The player's level in the lobby's corner. What was gained elsewhere flies there first, and then fills the
// bar.
#pragma once

#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"

class cUserExpCom : public Component {
public:
    void loadExp();         // the experience may have changed
    void loadCurExp();      // as it was last shown
    void playAnimGetExp();  // the fill, after the flight
    void loadNotify();
    static void begin();  // at the game's start: what is gained from now on counts up

    void onAdd() override;

private:
    void playAnimExp();
    void showLevelUp();

    Weak<Widget> _touch;
    Weak<Text> _lblLevel, _lblExp;
    Weak<LoadingBar> _bar;
};

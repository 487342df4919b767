// The lobby's packs, a page for each: a cat that shows what it can do, and what comes with it. Each opening
// begins with the next one.
#pragma once

#include <string>
#include <vector>

#include "game/core/singleton.h"
#include "game/ui/dialogs/dialog.h"

class cArmyData;
class cCharacterObj;
class cUnitContent;

class cDialogSpecial : public cDialog {
public:
    inline static OfThisRun<bool> _isShowed = false;
    static bool isWanted();

    cDialogSpecial() : cDialog({.banner = true}) {}
    bool init() { return cDialog::init("dialogs/dialog_special.csb"); }
    void onEnter() override;
    void onExit() override;

private:
    void turn(int pages);
    void load();
    void showArmy(const std::string& id);
    void showGifts(const std::vector<cUnitContent>& gifts);
    void playAnimEffect();
    void playSkillEffect();
    void buy();

    std::vector<std::string> _offers;
    int _page = 0;
    const cArmyData* _army = nullptr;
    Weak<cCharacterObj> _figure;
};

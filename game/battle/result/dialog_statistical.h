// What each army did in the battle: damage dealt, health lost, healing given.
#pragma once

#include <string>

#include "game/ui/dialogs/dialog.h"

class cDialogStatistical : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/statistical.csb"); }
    void onEnter() override;
    void onExit() override;

    enum Tab { DAMAGE, HEALTH, HEALING };
    void setTab(int tab);

    struct StatisticalInfo {
        int kind, value;  // kind: of cArmyStatiscal
        std::string armyId;
    };
    static bool sortValueStatical(const StatisticalInfo& a, const StatisticalInfo& b) {
        return a.value > b.value;
    }

private:
    void loadStats();

    int _curTab = -1;
};

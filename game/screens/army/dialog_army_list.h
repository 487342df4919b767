// The player's cats: the team, which has one of each class, and below it all others.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/ui/dialogs/page.h"

class cArmyData;
class cArmySelectInfo;
class ScrollView;

class cDialogArmyList : public Page {
public:
    static cDialogArmyList* create() { return make<cDialogArmyList>(); }  // the caller adds it
    bool init();
    void onEnter() override;
    void onExit() override;

    cDialog* reload() override;
    void checkNotify();

    cArmySelectInfo* getArmyNode(const std::string& id) const;  // of the team; lessons point at it
    std::array<Weak<cArmySelectInfo>, 6> _armyUsingInfos;
    bool _isCheckTutorial = false;  // one goes on when the dialog is left

private:
    void addTeam();
    void addCatList();
    void loadCatUsing();
    void loadCatExist();
    void select(cArmySelectInfo* card);
    void pressCard(cArmySelectInfo* card);
    void enterInfo(const std::string& id, int indexUsing);

    Weak<ScrollView> _listArmyExist;
    Weak<cArmySelectInfo> _infoSelected;  // whose panel is open
    std::vector<std::string> _listArmyUsing;
};

// The developers' panel for battles: places any unit where the field is tapped, deals any spell, and stops
// what disturbs a test. Only builds with CHEATS have it.
#pragma once

#include <string>
#include <vector>

#include "game/ui/dialogs/dialog.h"

class cDialogCheat : public cDialog {
public:
    static void show();  // over the running battle

    // Other dialogs come and go without it.
    bool init();
    void onEnter() override;
    void onExit() override {}
    void onKeyRelease() override { setVisible(false); }
    void update(float dt) override;

private:
    enum List { ARMIES, ENEMIES, SPELLS, LISTS };
    void wireSwitches();
    void readNumbers();
    void addPurrList(const char* list, const std::vector<std::string>& units);
    void addSpellList();
    void showList(int type);

    void drawUnit(Node* entry, const std::string& id);  // a tap on it selects the unit
    void select(Node* entry, const std::string& id);
    void loadLastArmy();
    void setNumStar(int star);
    void placeUnit(Vec2 point);  // the selected one, on the battlefield

    inline static Weak<cDialogCheat> _instance;
    Weak<Node> _selectedEntry;
    std::string _selectedId;
    int _numStar = 1, _listType = ARMIES;
    bool _isTyping = false;
};

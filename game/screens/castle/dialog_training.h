// The training ground: two places where armies gain experience while the player does something else, and the
// barracks, whose level decides how much.
#pragma once

#include <array>

#include "game/ui/dialogs/page.h"

class cArmyData;
class cBarrackInfoNode;
class cSlotTrainingNode;
class ScrollView;

class cDialogTraining : public Page {
public:
    cDialogTraining() : Page({.banner = true}) {}
    bool init() { return cDialog::init("dialogs/dialog_training.csb"); }
    void onEnter() override;
    void onExit() override;
    cDialog* reload() override;

    void selectArmy(cArmyData* army);  // into a free place, else in exchange for one that doesn't train yet
    int64_t getTrainSkipGold() const;  // to end all trainings now

private:
    void addSlots();
    void loadListArmy();
    void refesh();  // marks who is chosen

    std::array<Weak<cSlotTrainingNode>, 2> _slots;
    Weak<cBarrackInfoNode> _barrack;
    Weak<ScrollView> _list;
};

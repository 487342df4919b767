#include "game/screens/spare/dialog_pvp.h"

#include "engine/base/text.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/screens.h"
#include "game/screens/army/army_slot_node.h"
#include "game/ui/layout_parts.h"
#include "game/ui/needed_part.h"

void cDialogPvP::onEnter() {
    cDialog::onEnter();
    int slot = 0;
    for (const char* armyClass : HERO_CLASSES) setArmySlot(slot++, armies().getArmyUsing(armyClass));
    onPressAlways("root/btnClose", [this] { hide(); });
    onPressAlways("root/btnNext", [this] {
        close();
        Screens::open("arena");
    });
    show();
}

void cDialogPvP::setArmySlot(int slot, const std::string& armyId) {
    Node* place = getUI()->find(format("root/slot_%d", slot));
    const cArmyData* army = armies().getArmy(armyId);
    if (place && showPart(place, "card", army))
        neededPart(place, "card")->obtain<cArmySlotNode>()->setArmyData(army);
}

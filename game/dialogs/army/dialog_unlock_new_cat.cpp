/*
 * Shows a unit's animation, name and description in a dialog that a touch on the background
 * closes. Entering the scene does not fill it; the opener does that with showUnlockArmy.
 */
#include "game/dialogs/army/dialog_unlock_new_cat.h"

#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/data/data_balance.h"

void cDialogUnlockNewCat::onEnter() {
    cDialog::onEnter();
    setZ(99999);
    onPress("bg", [this] { hide(); });
    show();
    cUtils::autoAlignment(this);
}

void cDialogUnlockNewCat::showUnlockArmy(const std::string& id) {
    const cArmyData* army = cSingleton<cDataBalance>::GetInstance()->armyList()->getArmy(id);
    // An unknown id leaves the dialog as its layout has it.
    if (!army) return;
    if (auto* place = getUI()->find("node_army")) place->addChild(army->getAnim(5));
    if (auto* name = getUI()->find<Text>("bg_info/lblTitle")) name->setText(army->getName());
    if (auto* text = getUI()->find<Text>("bg_info/lblDesc")) text->setMarkedText(army->getDesc());
}

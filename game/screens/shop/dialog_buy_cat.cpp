#include "game/screens/shop/dialog_buy_cat.h"

#include "game/rules/army/data_balance.h"
#include "game/ui/layout_parts.h"

void cDialogBuyCat::setArmyId(const std::string& id) {
    const cArmyData* army = armies().getArmy(id);
    if (!army) return;
    setPartText(getUI(), "root/ribbon/lblTitle", army->getName());
    if (Node* place = getUI()->find("root/node_purr")) place->addChild(army->getAnim(5));
}

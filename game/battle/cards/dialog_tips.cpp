#include "game/battle/cards/dialog_tips.h"

#include "game/battle/cards/tip_merge.h"
#include "game/core/sound.h"

void cDialogTips::onEnter() {
    cDialog::onEnter();
    onPress("root/btnClose", [this] { leave(); });
    show();
}

void cDialogTips::onKeyRelease() {
    if (isMoving()) return;
    cSound::playClick();
    leave();
}

void cDialogTips::leave() {
    if (auto callback = _callBackBtnClose) callback();
    hide();
}

cTipMerge* cDialogTips::addTip() {
    Node* place = getUI()->find("root/tip");
    return place ? place->obtain<cTipMerge>() : nullptr;
}

void cDialogTips::setTipMergeArmy(const std::string& army) {
    if (auto* tip = addTip()) tip->setArmyId(army);
}

void cDialogTips::setTipMergeArmy(const std::string& first, const std::string& second,
                                  const std::string& result) {
    if (auto* tip = addTip()) tip->setArmyMergeId(first, second, result);
}

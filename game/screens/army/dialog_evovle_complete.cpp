#include "game/screens/army/dialog_evovle_complete.h"

#include "game/rules/army/army_data.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

void cDialogEvovleComplete::onEnter() {
    cDialog::onEnter();
    onPressAlways("bg", [this] {
        if (!getActionUI()->isPlaying("show")) hide();
    });
    show();
    showPart(getUI(), "txtContinue", false);
}

void cDialogEvovleComplete::loadArmy(const cArmyData* army) {
    Node* place = getUI()->find("root/node_purr");
    if (!place) return;
    Node* figure = army->getAnim(army->getCurEvovle() + 1);
    place->addChild(figure);
    _callBackShow = [this, figure = Weak<Node>(figure)] {
        if (auto* action = figure ? figure->component<cNodeAction>(cNodeAction::COMPONENT_NAME) : nullptr)
            action->playActionLoop("celebrate");
        showPart(getUI(), "txtContinue");
        getActionUI()->playActionLoop("idle");
    };
}

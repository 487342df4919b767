#include "game/screens/goods/dialog_unlock_new_cat.h"

#include <utility>

#include "engine/widgets/text.h"
#include "game/core/sound.h"
#include "game/rules/army/data_balance.h"
#include "game/services/haptics.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"
#include "game/ui/node_effects.h"

void cDialogUnlockNewCat::onEnter() {
    cDialog::onEnter();
    setZ(OVER_LESSONS);
    cGameUtils::vibrate(0.05f);
    cSound::playSFX("sounds/BGM_evolve_complete.mp3");
    if (auto* anywhere = getUI()->find<Widget>("bg"))
        anywhere->onClick([this] {
            if (!std::exchange(_isCanClose, false)) return;
            cSound::playClick();
            hide();
        });
    hideParts(getUI(), {"txtContinue", "light_circle"});
    getActionUI()->playActionNoLoop(
        "show", [this] { getActionUI()->playActionNoLoop("detail", [this] { waitForTap(); }); });
}

void cDialogUnlockNewCat::waitForTap() {
    _isCanClose = true;
    getActionUI()->playActionLoop("idle");
    showPart(getUI(), "light_circle");
    if (Node* prompt = showPart(getUI(), "txtContinue"))
        cGameUtils::runActionHighLight(prompt, 0.8f, true, 0.75f);
}

static void celebrate(Node* unit) {
    auto* moves = unit->component<cNodeAction>(cNodeAction::COMPONENT_NAME);
    if (!moves) return;
    moves->playActionNoLoop("celebrate", [moves] { moves->playActionContinue("celebrate", "idle"); });
}

void cDialogUnlockNewCat::showUnlockArmy(const std::string& id) {
    const cArmyData* army = armies().getArmy(id);
    if (!army) return;
    if (auto* place = getUI()->find("node_army")) {
        Node* unit = army->getAnim(5);
        place->removeAllChildren();
        place->addChild(unit);
        celebrate(unit);
    }
    setPartText(getUI(), "bg_info/lblTitle", army->getName());
    if (auto* text = getUI()->find<Text>("bg_info/lblDesc")) text->setMarkedText(army->getDesc());
}

void cDialogUnlockNewCat::hide() {
    if (auto callback = std::exchange(_callBackContinue, {})) callback();
    cDialog::hide();
}

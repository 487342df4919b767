#include "game/battle/spare/dialog_tut_new_merge.h"

#include <array>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/game_view.h"
#include "game/battle/tutorial_task.h"
#include "game/rules/army/data_balance.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

using Recipe = std::array<const char*, 3>;  // the last one is made of the others
constexpr std::array kRecipes{Recipe{"Swordsman", "Archer", "Axe"},
                              Recipe{"Swordsman", "Healer", "Sword-caster"},
                              Recipe{"Archer", "Healer", "Sorcerer"}};

cDialogTutNewMerge* cDialogTutNewMerge::showRecipe(const std::string& hybrid) {
    for (const Recipe& recipe : kRecipes) {
        if (recipe[2] != hybrid || battle().getDeck().getMergeValue(recipe[0], recipe[1]) != hybrid) continue;
        auto* dialog = createDialog<cDialogTutNewMerge>();
        for (size_t i = 0; i < recipe.size(); ++i)
            if (Node* place = dialog->getUI()->find(format("root/army_%d", int(i))))
                place->addChild(armies().getArmy(recipe[i])->getAnim(1));
        setPartText(dialog->getUI(), "root/lblArmyName", armies().getArmy(hybrid)->getName());
        return dialog;
    }
    return nullptr;
}

void cDialogTutNewMerge::onEnter() {
    cDialog::onEnter();
    onPressAlways("root/btnConfirm", [this] { hide(); });
    _callBackShow = [this] { getActionUI()->playActionLoop("idle"); };
    show();
}

void cDialogTutNewMerge::onExit() {
    cDialog::onExit();
    if (auto* battle = cGameView::_gameViewInstance) battle->checkDoneTask(TASK_TIP_CLOSED);
}

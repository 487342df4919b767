#include "game/screens/castle/barrack_info_node.h"

#include "engine/base/text.h"
#include "engine/widgets/widget.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/castle/training.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/castle/dialog_confirm_skip_train.h"
#include "game/screens/castle/dialog_training.h"
#include "game/screens/castle/material_cost.h"
#include "game/ui/layout_parts.h"

static cTraining& training() {
    return *player().getTraining();
}

void cBarrackInfoNode::onAdd() {
    if (auto* button = owner()->find<Widget>("btnUpgrade")) button->onClick([this] { upgrade(); });
    refesh();
}

void cBarrackInfoNode::refesh() {
    setPartText(owner(), "lblLevel", levelText(training().getLevelBarrack()));
    Node* numbers = owner()->find("attribute");
    if (!numbers) return;
    setPartText(numbers, "exp/lblValue", std::to_string(training().getExpToAcquire(0)));
    setPartText(numbers, "exp/next/lblValue", std::to_string(training().getNextExpToAcquire()));
    setPartText(numbers, "time/lblValue", cUtils::FormatTime(training().getTimeToTrain(), true, true));
    setPartText(numbers, "level_limit/lblValue", levelText(training().getLevelArmyLimit()));
    setPartText(numbers, "level_limit/next/lblValue", levelText(training().getNextLevelArmyLimit()));
    auto price = training().getListUnitMaterial();
    for (size_t i = 0; i < price._list.size(); ++i)
        if (Node* row = owner()->find(format("material_%d", int(i)))) showMaterialCost(row, price._list[i]);
    if (auto* button = owner()->find<Widget>("btnUpgrade")) button->setBright(price.isCanBuy());
}

// Cats that had learnt all may go on, and the others gain more.
static void showLevel() {
    if (auto* page = cDialog::find<cDialogTraining>()) page->reload();
}

void cBarrackInfoNode::upgrade() {
    cSound::playClick();
    if (training().getListUnitMaterial().isCanBuy() && training().getTotalPriceToSkip() > 0)
        return askToSkip();
    if (!training().buyUpgradeNow()) training().upgradeBarrack();  // which tells what is missing
    showLevel();
}

void cBarrackInfoNode::askToSkip() {
    auto* page = cDialog::find<cDialogTraining>();
    auto* dialog = cDialog::createDialog<cDialogConfirmSkipTrain>();
    dialog->setGoldRequire(page ? page->getTrainSkipGold() : training().getTotalPriceToSkip());
    dialog->_callBackConfirm = [] {
        if (training().buyUpgradeNow()) showLevel();
    };
}

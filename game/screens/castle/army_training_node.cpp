#include "game/screens/castle/army_training_node.h"

#include "engine/base/text.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/castle/training.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/army/army_slot_node.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"

static void showShare(Node* card, const char* path, int exp, int required) {
    if (auto* bar = card->find<LoadingBar>(path))
        bar->setPercent(required == 0 ? 0 : float(int64_t(exp) * 100 / required));
}

void cArmyTrainingNode::onAdd() {
    if (auto* ground = owner()->find<Widget>("bg")) {
        ground->setSwallowing(false);
        ground->onClick([this] {
            if (_state == 1) return;
            cSound::playClick();
            if (_callBackPick) _callBackPick(_army);
        });
    }
    owner()->listen(event_army_exp, [this](const Event& event) {
        if (event.text != getArmyId()) return;
        setArmyData(_army);
        setState(_state, _slot);
    });
}

std::string cArmyTrainingNode::getArmyId() const {
    return _army ? _army->getId() : "";
}

void cArmyTrainingNode::setArmyData(cArmyData* army) {
    _army = army;
    if (Node* card = owner()->find("card_army")) card->obtain<cArmySlotNode>()->setArmyData(army);
    int required = balance().getArmyUpgrade()->getExpRequire(army->getCurLevel());
    setPartText(owner(), "exp_bar/lblExp", format("%d/%d", army->getCurExp(), required));
    showShare(owner(), "exp_bar/pbProcess", army->getCurExp(), required);
}

void cArmyTrainingNode::setState(int state, int slot) {
    _state = state;
    _slot = slot;
    bool isChosen = state == 1;
    showPart(owner(), "selected", isChosen);
    showPart(owner(), "exp_bar/pbProcessNext", isChosen);
    int level = _army->getCurLevel(), reached = level;
    if (isChosen) {
        int exp = 0, required = 0;
        int gain = player().getTraining()->getExpToAcquire(slot);
        reached = _army->getNextLevel(gain, exp, required);
        showShare(owner(), "exp_bar/pbProcessNext", exp, required);
    }
    setPartText(owner(), "exp_bar/lblLevel", std::to_string(reached));
    if (auto* label = owner()->find<Text>("exp_bar/lblLevel"))
        label->setTextColor(reached > level ? colours::kGreen : colours::kWhite);
}

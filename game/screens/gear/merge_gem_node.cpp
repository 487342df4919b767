#include "game/screens/gear/merge_gem_node.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/gear/gem.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/screens/gear/dialog_confirm_merge.h"
#include "game/screens/gear/dialog_gem_complete.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"

void cMergeGemNode::onAdd() {
    owner()->setVisible(false);
    if (Node* place = owner()->find("merge_complete")) {
        place->addComponent(_effect = cNodeAction::create("nodes/effect_merge.csb"));
        place->setVisible(false);
    }
    if (auto* button = owner()->find<Widget>("btn_merge")) button->onClick([this] { ask(); });
}

void cMergeGemNode::setGemMaterialId(const std::string& id) {
    cGem gem(id), next(gem.getGemEvovleId());
    owner()->setVisible(gem.getIsValid() && next.getIsValid());
    if (!owner()->isVisible()) return;
    _gemId = id;
    _nextId = gem.getGemEvovleId();
    if (Node* place = owner()->find("sprGemMaterial")) gem.updateRender(place);
    if (Node* place = owner()->find("sprGemEvovle")) next.updateRender(place);
    int owned = gem.getNumCurGem(), needed = cGem::getGemNeedEvovle();
    setPartText(owner(), "lblGem", format("%d/%d", owned, needed));
    if (auto* label = owner()->find<Text>("lblGem"))
        label->setTextColor(owned < needed ? colours::kRed : colours::kWhite);
    cUnitContent price = next.getPriceContent();
    setPartText(owner(), "lblGold", cUtils::ConvertDotNumber(price._amount, "."));
    if (auto* label = owner()->find<Text>("lblGold"))
        label->setTextColor(price.isCanBuy(1) ? colours::kWhite : colours::kRed);
    if (auto* button = owner()->find<Widget>("btn_merge"))
        button->setBright(price.isCanBuy(1) && owned >= needed);
}

void cMergeGemNode::ask() {
    cSound::playClick();
    auto* dialog = cDialog::createDialog<cDialogConfirmMerge>();
    dialog->setGemId(_gemId);
    dialog->_callBackConfirm = [self = Weak(this)] {
        if (self) self->merge();
    };
}

void cMergeGemNode::merge() {
    std::string made = _nextId;
    if (!cGem(made).evovleGem(1)) return;
    cSound::playSFX("sounds/achievement.mp3");
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("forge_equip", "gem", 1);
    auto celebrate = [made] { cDialog::createDialog<cDialogGemComplete>()->setGemId(made); };
    if (_effect) {
        _effect->setVisible(true);
        _effect->playActionNoLoop("show", [effect = _effect, celebrate] {
            effect->setVisible(false);
            celebrate();
        });
    } else {
        celebrate();
    }
    if (auto callback = _callBackMerge) callback();
}

#include "game/screens/quests/chest_quest_gift_node.h"

#include <utility>

#include "engine/base/text.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/core/sound.h"
#include "game/rules/goods/chest.h"
#include "game/rules/quests/quest_system.h"
#include "game/ui/counting.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"
#include "game/ui/node_effects.h"

static cQuestSystem& quests() {
    return *cSingleton<cQuestSystem>::GetInstance();
}

static int percent() {
    int required = quests().getGiftProgressRequire();
    return required ? int(int64_t(quests().getGiftProgressPoint()) * 100 / required) : 0;
}

void cChestQuestGiftNode::onAdd() {
    if (Node* place = owner()->find("chest")) {
        _chest = cNodeAction::create("nodes/chest.csb");
        place->addComponent(_chest);
    }
    if (auto* button = owner()->find<Widget>("btnClaim")) button->onClick([this] { claim(); });
    cNodeAction::playEffect(owner()->find("btnClaim/claim"), "nodes/button_claim.csb", "idle");
}

void cChestQuestGiftNode::loadChest() {
    bool isFull = quests().getGiftProgressPoint() >= quests().getGiftProgressRequire();
    showPart(owner(), "btnClaim", isFull);
    if (_chest) _chest->playActionContinue("show", isFull ? "full" : "idle");
    bool isUnchanged = quests().getGiftProgressPoint() == _shownPoints;
    if (std::exchange(_isInstant, false) || isUnchanged) return showPoints();
    constexpr float kFlight = 2;  // seconds
    if (Node* icon = owner()->find("progress/ic")) icon->stopAllActions();
    owner()->run(act::sequence({act::delay(kFlight), act::call([this] { countUp(); })}));
}

void cChestQuestGiftNode::showPoints() {
    _shownPoints = quests().getGiftProgressPoint();
    if (auto* label = owner()->find<Text>("progress/lblValue")) {
        label->stopAllActions();
        label->setText(format("%d/%d", _shownPoints, quests().getGiftProgressRequire()));
    }
    if (auto* bar = owner()->find<LoadingBar>("progress/pbProcess")) {
        bar->stopAllActions();
        bar->setPercent(float(percent()));
    }
    cChest chest(quests().getChestProgressId());
    setPartPicture(owner(), "chest/victory_chest_open", chest.getChestOpenIcon());
    setPartPicture(owner(), "chest/chest", chest.getIcon());
    setPartText(owner(), "lblTitle", chest.getName());
}

void cChestQuestGiftNode::countUp() {
    if (Node* icon = owner()->find("progress/ic")) cGameUtils::runActionScale(icon, 0.7f, false, 0.6f);
    cSound::playSFX("sounds/achievement.mp3");
    int points = quests().getGiftProgressPoint();
    if (auto* bar = owner()->find<LoadingBar>("progress/pbProcess")) {
        bar->stopAllActions();
        bar->run(LoadingTo::create(1, int(bar->percent()), percent(), {}));
    }
    if (auto* label = owner()->find<Text>("progress/lblValue")) {
        label->stopAllActions();
        auto* counting = HPCounting::create(1, _shownPoints, points);
        counting->_suffix = format("/%d", quests().getGiftProgressRequire());
        label->run(counting);
    }
    _shownPoints = points;
}

void cChestQuestGiftNode::claim() {
    _isInstant = true;
    quests().acquireGiftProgress();
    loadChest();
}

#include "game/screens/quests/quest_node.h"

#include <utility>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "engine/widgets/text.h"
#include "game/core/event_names.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/quests/quest_system.h"
#include "game/screens/goods/card_looks.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/quests/dialog_skip_challenge.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/messages.h"
#include "game/ui/node_action.h"

static cQuestSystem& quests() {
    return *cSingleton<cQuestSystem>::GetInstance();
}

static void onPress(Node* card, const char* path, std::function<void()> pressed) {
    if (auto* button = card->find<Widget>(path))
        button->onClick([pressed = std::move(pressed)] {
            cSound::playClick();
            pressed();
        });
}

void cQuestNode::onAdd() {
    owner()->listen(event_chest_closed, [this](auto&) { handPointsOver(); });
    cNodeAction::playEffect(owner()->find("cur_quest/btnCollect"), "nodes/effect_btn.csb", "idle");
    onPress(owner(), "cur_quest/btnCollect/btnCollect", [this] { collect(); });
    onPress(owner(), "cur_quest/btnPlay", [this] { quests().playQuest(_slot); });
    onPress(owner(), "btn_skip", [this] { skip(); });
    onPress(owner(), "next_challenge/btnRefesh", [this] { payRefresh(); });
}

void cQuestNode::onRemove() {
    _quest = nullptr;
}

void cQuestNode::setQuest(cQuest* quest) {
    _quest = quest;
    _pendingPoints = 0;
    if (quest->getQuestState() == cQuest::NOT_OFFERED) quest->setQuestState(cQuest::OFFERED);
    int state = quest->getQuestState();
    showPart(owner(), "next_challenge", state == cQuest::CLAIMED);
    showPart(owner(), "cur_quest", state != cQuest::CLAIMED);
    showPart(owner(), "btn_skip", state == cQuest::OFFERED);
    setPartPicture(owner(), "border", cardFrame(quest->_rarity));
    state == cQuest::CLAIMED ? showWait() : showQuest();
}

void cQuestNode::showQuest() {
    Node* card = owner()->find("cur_quest");
    if (!card) return;
    showPart(card, "ic_challenge", _quest->_conditionType == "kill_all");
    if (Node* watch = showPart(card, "ic_survival", _quest->_conditionType == "survival"))
        cNodeAction::playEffect(watch, "nodes/sand_watch.csb", "rotation");
    if (auto* title = card->find<Text>("lblTitle")) title->setMarkedText(_quest->getTitle());
    if (auto* content = card->find<Text>("lblContent")) content->setMarkedText(_quest->getDesc());
    showPart(card, "btnCollect", _quest->getQuestState() == cQuest::WON);
    showPart(card, "btnPlay", _quest->getQuestState() == cQuest::OFFERED);
    setPartText(card, "lblQuestPoint", format("x%d", _quest->_questPoint));
    if (auto gift = _quest->getGift()) {
        setPartPicture(card, "sprGiftIcon", gift->getIconUrl());
        setPartText(card, "lblGiftNum", countText(gift->_amount));
    }
}

void cQuestNode::showWait() {
    setPartText(owner(), "next_challenge/btnRefesh/lblTitle", std::to_string(cQuestSystem::getNextPrice()));
    auto* label = owner()->find<Text>("next_challenge/lblProgress");
    if (label && _quest->isWaiting())
        Countdown::run(label, [quest = _quest] { return quest->getTimeLeft(); }, [this] { refresh(); });
}

// --- The gift

// Chests show themselves without the dialog whose end the points would wait for.
void cQuestNode::collect() {
    _pendingPoints = _quest->_questPoint;
    _quest->claimQuest();
    if (!cDialog::find<cDialogChestClaim>()) handPointsOver();
}

void cQuestNode::handPointsOver() {
    int points = std::exchange(_pendingPoints, 0);
    if (points < 1) return;
    if (auto callback = _callBackPoints) callback(owner()->find("cur_quest/btnCollect"), points);
}

// --- Another one

void cQuestNode::skip() {
    if (quests().getNumberQuestAvail() < 1)
        return cGameUtils::showRefusal(cText::getText(text_main, "no_more_quest"));
    cDialog::createDialog<cDialogSkipChallenge>()->setQuest(_quest, _slot);
}

void cQuestNode::payRefresh() {
    if (quests().buyNext(_slot)) refresh();
}

void cQuestNode::refresh() {
    if (auto callback = _callBackRefresh) callback();
}

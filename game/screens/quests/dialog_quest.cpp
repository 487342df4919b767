#include "game/screens/quests/dialog_quest.h"

#include "engine/scene/event.h"
#include "engine/widgets/scroll_view.h"
#include "game/core/event_names.h"
#include "game/rules/quests/quest_system.h"
#include "game/screens/quests/chest_quest_gift_node.h"
#include "game/screens/quests/quest_node.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/fly_obj_effect.h"
#include "game/ui/node_action.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

static constexpr float kCardScale = 0.95f;

// It stands there at once: players come back to it from their battles.
void cDialogQuest::onEnter() {
    cDialog::onEnter();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_challenge]);
    onPressAlways("btnBack", [this] { hide(); });
    _list = getUI()->find<ScrollView>("list_challenge");
    if (Node* chest = getUI()->find("chest")) _chest = chest->obtain<cChestQuestGiftNode>();
    addInfo("btnInfo", "nodes/challenge_detail.csb");
    listen(event_quest_skipped, [this](const Event& event) {
        loadQuest();
        popIn(int(event.number));
    });
    loadQuest();
}

void cDialogQuest::onExit() {
    cDialog::onExit();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_lobby]);
}

// --- The cards

void cDialogQuest::loadQuest() {
    cSingleton<cQuestSystem>::GetInstance()->checkQuest();
    if (_list) {
        _list->removeAllChildren();
        for (int slot = 0; slot < cQuestSystem::kSlots; ++slot) addCard(slot);
        cGameUtils::reArrangeHorizontal(_list, {}, 0, 0);
    }
    if (_chest) _chest->loadChest();
}

void cDialogQuest::addCard(int slot) {
    cQuest* quest = cSingleton<cQuestSystem>::GetInstance()->getQuest(slot);
    if (!quest) return;
    Node* node = layouts().createOnlyNodeWithURL("nodes/challenge_node.csb");
    if (Node* ground = node->find("bg")) node->setSize(ground->size());
    node->setScale(kCardScale);
    _list->addChild(node);
    auto* card = node->obtain<cQuestNode>();
    card->setQuestSlot(slot);
    card->setQuest(quest);
    card->_callBackPoints = [this](Node* from, int points) { flyPoints(from, points); };
    card->_callBackRefresh = [this] { loadQuest(); };
}

void cDialogQuest::popIn(int slot) {
    constexpr int kPopIn = 1002;
    if (!_list) return;
    for (Node* card : _list->children()) {
        if (card->obtain<cQuestNode>()->getQuestSlot() != slot) continue;  // slots may be empty
        card->setScale(0);
        card->run(act::ease(Ease::QuartOut, act::scaleTo(0.75f, kCardScale)), kPopIn);
    }
}

// --- The points

Vec2 cDialogQuest::getPosGiftMoveTo() const {
    Node* bar = getUI()->find("chest/progress");
    return bar ? bar->worldPosition() : Vec2{};
}

// The cards change at once, and the points fly over them.
void cDialogQuest::flyPoints(const Node* from, int count) {
    if (from)
        cFlyObjEffect::create(this, "icons/challenge/ic_point.png", 0.45f)
            ->generateNodes(count, from->worldPosition(), getPosGiftMoveTo(), true);
    loadQuest();
}

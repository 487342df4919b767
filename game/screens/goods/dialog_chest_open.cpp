#include "game/screens/goods/dialog_chest_open.h"

#include <algorithm>
#include <utility>

#include "game/core/sound.h"
#include "game/rules/goods/chest.h"
#include "game/rules/player/user_notify.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/goods/dialog_level_up.h"
#include "game/screens/goods/dialog_unlock_new_cat.h"
#include "game/screens/goods/particle_list.h"
#include "game/screens/goods/summary_gifts.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/lobby/user_exp_com.h"
#include "game/ui/dialogs/dialog_waiting.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

void cDialogChestOpen::loadUnitContent(const cListUnitContent& contents, const std::string& chestId) {
    _listGift = contents._list;
    _chestId = chestId;
    showChest(cChest(chestId).getIcon());
    setPartText(getUI(), "chest/ic_card/lblValue", std::to_string(cardsLeft()));
}

void cDialogChestOpen::showChest(const std::string& picture) {
    setPartPicture(getUI(), "chest/chest", picture);
}

void cDialogChestOpen::onEnter() {
    cDialogRewards::onEnter();
    _chestAction = attach("chest", "nodes/chest_2.csb");
    _particleTouch = getUI()->find<Particles>("chest/particle_touch");
    if (_particleTouch) _particleTouch->stop();
    if (Node* card = getUI()->find("reward_node/content")) {
        constexpr int kBehindCard = -1;
        auto* sparks = make<cParticleList>();
        card->addChild(sparks, kBehindCard);
        _particles = sparks;
    }
    _callBackClose = [this] { showSummary(); };
    setVisible(false);
    setUpdating(true);
}

// Until they have gone: some bring the next one only then, as an opened chest does its summary.
static bool isBefore(const Ref<Node>& node) {
    auto* other = node.get();
    auto* chest = dynamic_cast<cDialogChestOpen*>(other);
    return dynamic_cast<cDialogChestClaim*>(other) || dynamic_cast<cSummaryGifts*>(other) ||
           dynamic_cast<cDialogUnlockNewCat*>(other) || dynamic_cast<cDialogLevelUp*>(other) ||
           (chest && chest->isHiding());
}

// A chest among other rewards opens when those have been seen, several chests open one after the other, and
// that of an ad when the ad has gone. At once, or taps would reach the lobby.
void cDialogChestOpen::update(float) {
    bool isBusy = std::ranges::any_of(parent()->children(), isBefore) || find<cDialogChestOpen>() != this ||
                  cGameUtils::isShowWaitingNetwork();
    if (isBusy) return;
    setUpdating(false);
    setVisible(true);
    open();
}

void cDialogChestOpen::open() {
    show();
    if (!_chestAction) return;
    auto opened = [this] { showChest(cChest(_chestId).getChestOpenIcon()); };
    _chestAction->setFrameEventCallFunc([=](const Animation::Event& event) {
        if (event.name == "open_chest") opened();
    });
    _chestAction->playActionNoLoop("show", [=, this] {
        opened();
        _chestAction->playActionLoop("full");
    });
}

// --- The cards

void cDialogChestOpen::begin() {
    if (!hasNext()) return hide();
    cSound::playSFX("sounds/sfx_get_award_complete.mp3");
    showNext();
}

void cDialogChestOpen::showCard(const cUnitContent& gift) {
    cDialogRewards::showCard(gift);
    _isNewUnit = gift.getType() == content_army_unlock;
    auto* lobby = sLobby::getInstance();
    if (_isNewUnit && lobby && lobby->getUserExp()) lobby->getUserExp()->loadExp();
    if (_rewardNode) _rewardNode->playActionContinue("show", "idle");
    if (_particles) {
        _particles->hideAll();
        _particles->playParticleRarity(gift.getRarity());
    }
    takeFromChest();
}

void cDialogChestOpen::takeFromChest() {
    setPartText(getUI(), "chest/ic_card/lblValue", std::to_string(cardsLeft()));
    if (_particleTouch) _particleTouch->start();
    if (!std::exchange(_isFirst, false) && _chestAction)
        _chestAction->playActionContinue("touch", hasNext() ? "idle" : "empty");
}

// Other cards may be hurried.
bool cDialogChestOpen::canGoOn() const {
    return !hasNext() || !_isNewUnit || !_rewardNode || !_rewardNode->isPlaying("show");
}

// --- The end

void cDialogChestOpen::finish() {
    if (sLobby::getInstance()) cSingleton<cUserNotify>::GetInstance()->checkNotify();
    if (_rewardNode) _rewardNode->playActionNoLoop("hide");
    cSound::playSFX("sounds/zeb_sfx_lobby_box_open_card_normal.mp3");
    hide();
}

void cDialogChestOpen::showSummary() {
    if (_listGift.empty()) return;
    auto* summary = createDialog<cSummaryGiftsChest>();
    summary->load(_listGift);
    summary->setChestIcon(cChest(_chestId).getChestOpenIcon());
}

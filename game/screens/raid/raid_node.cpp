#include "game/screens/raid/raid_node.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "engine/widgets/widget.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/raid/raid_system.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/reports.h"
#include "game/screens/gifts/progress_gift.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/goods/raid_gift_node.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/raid/dialog_army_select.h"
#include "game/screens/raid/dialog_raid.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "game/services/attribution.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/messages.h"
#include "game/ui/node_effects.h"

void cRaidNode::onAdd() {
    auto wire = [this](const std::string& path, std::function<void()> pressed) {
        if (auto* button = owner()->find<Widget>(path)) button->onClick(std::move(pressed));
    };
    wire("btnNext", [this] { press(); });
    wire("btnAds", [this] { shorten(); });
    for (int slot = 0; slot < cRaid::kMostSlots; ++slot)
        wire(format("army_%d/bg", slot), [this, slot] { choose(slot); });
    if (Node* badge = owner()->find("btnAds/ads_avail")) badge->obtain<cSkipAdsAvail>();
    if (Node* glass = owner()->find("icon_time"))
        glass->addComponent(_sandWatch = cNodeAction::create("nodes/sand_watch.csb"));
}

cRaidNode::State cRaidNode::state() const {
    if (_quest.getState() == cQuestRaid::CLAIMED) return State::Done;
    if (!_quest._raid.isRuning()) return State::Ready;
    return _quest._raid.isCanClaim() ? State::Back : State::Running;
}

// --- What it shows

void cRaidNode::setQuestRaid(const cQuestRaid& quest) {
    _quest = quest;
    std::string rarity = cText::getText(text_main, "txt_mission_" + _quest._rarity);
    if (auto* title = owner()->find<Text>("lblTitle")) title->setMarkedText(rarity + " " + _quest.getName());
    setPartPicture(owner(), "frame",
                   _quest._rarity == "common" ? "ui/card.png" : "ui/card_" + _quest._rarity + ".png");
    showPlaces();
    showGifts();
    showState();
}

// Beside a cat stands its level, in an empty place what that asks for.
void cRaidNode::showPlaces() {
    for (int slot = 0; slot < cRaid::kMostSlots; ++slot) {
        Node* place = showPart(owner(), format("army_%d", slot), slot < _quest._raid._slotCount);
        if (!place) continue;
        setArmyUsing(slot, _quest.getArmySelect(slot));
        if (!_quest.getArmySelect(slot).empty()) continue;
        setPartText(place, "lblLevel", levelText(_quest._raid._slotLevel[size_t(slot)]));
        const std::string& required = _quest._raid._slotClass[size_t(slot)];
        if (Node* icon = showPart(place, "icon_type", required != "-1"))
            icon->setPicture(cGameUtils::getIconClassType(required));
    }
}

void cRaidNode::setArmyUsing(int slot, const std::string& armyId) {
    _armies[size_t(slot)] = armyId;
    Node* place = owner()->find(format("army_%d", slot));
    if (!place) return;
    const cArmyData* army = armies().getArmy(armyId);
    showPart(place, "empty", !army);
    if (!showPart(place, "sprIcon", army)) return;
    setPartPicture(place, "sprIcon", army->getIconPromote(1, ""));
    setPartPicture(place, "icon_type", army->getClassTypeIcon());
    showPart(place, "icon_type");
    setPartPicture(place, "bg", army->getBorder());
    setPartText(place, "lblLevel", levelText(army->getCurLevel()));
}

void cRaidNode::showGifts() {
    constexpr int kMost = 3;
    auto gifts = cListUnitContent(_quest._raid._gift)._list;
    for (int i = 0; i < kMost; ++i)
        if (Node* place = showPart(owner(), format("gift_%d", i), i < int(gifts.size())))
            place->obtain<cRaidGiftNode>()->loadGift(gifts[size_t(i)]);
}

void cRaidNode::showState() {
    State now = state();
    bool isAd = now == State::Running && _quest._raid.isCanShowAds();
    showPart(owner(), "btnAds", isAd);
    showPart(owner(), "btnNext", !isAd);
    showButton(now);
    bool hasTime = now == State::Ready || now == State::Running;
    showPart(owner(), "icon_time", hasTime);
    showPart(owner(), "lblProgress", hasTime);
    if (now == State::Running) return countDown();
    if (_sandWatch) _sandWatch->stop(0);
    if (auto* label = owner()->find<Text>("lblProgress")) {
        label->stopAllActions();
        label->setText(format(translated("%.1fH"), _quest._raid._time));
    }
}

void cRaidNode::showButton(State state) {
    constexpr const char* kWords[]{"btn_start", "btn_in_progress", "btn_claim_lower", "btn_done"};
    auto* button = owner()->find<Widget>("btnNext");
    if (!button) return;
    setPartText(button, "lblTitle", cText::getText(text_ui, kWords[size_t(state)]));
    button->setBright(state == State::Back || (state == State::Ready && isSelectedArmy()));
    button->stopAllActions();
    button->setScale(1);
    if (state == State::Back) cGameUtils::runActionHighLight(button, 1, true, 1.08f);
}

void cRaidNode::countDown() {
    if (_sandWatch) _sandWatch->playActionLoop("rotation");
    auto* label = owner()->find<Text>("lblProgress");
    if (!label) return;
    Countdown::run(label, [raid = _quest._raid] { return raid.getTimeLeft(); }, [this] { showState(); });
}

// --- Who goes

bool cRaidNode::isSelectedArmy() const {
    return std::none_of(_armies.begin(), _armies.begin() + _quest._raid._slotCount,
                        [](auto& army) { return army.empty(); });
}

void cRaidNode::choose(int slot) {
    if (state() != State::Ready) return;
    cSound::playClick();
    auto* picker = cDialog::createDialog<cDialogArmySelect>();
    picker->_callBackSelect = [self = Weak(this), slot](cArmyData* army) {
        if (self) self->chosen(slot, *army);
    };
    picker->loadListArmyRaid(_quest._raid._slotClass[size_t(slot)], _quest._raid._slotLevel[size_t(slot)]);
}

void cRaidNode::chosen(int slot, const cArmyData& army) {
    if (const std::string& before = _armies[size_t(slot)]; !before.empty()) _listArmySelecting[before] = 0;
    _listArmySelecting[army.getId()] = 1;
    setArmyUsing(slot, army.getId());
    showButton(State::Ready);
}

// --- The buttons

void cRaidNode::press() {
    cSound::playClick();
    switch (state()) {
        case State::Done:
            return cGameUtils::showRefusal(cText::getText(text_main, "txt_wait_new_raid"));
        case State::Back:
            return claim();
        case State::Ready:
            return send();
        case State::Running:
            return;
    }
}

// Who is on the way needs nobody else, even if an update now asks more cats.
void cRaidNode::send() {
    if (!isSelectedArmy())
        return cGameUtils::showRefusal(cText::getText(text_main, "txt_select_army_to_raid"));
    std::vector<std::string> armies(_armies.begin(), _armies.end());
    if (cSingleton<cRaidSystem>::GetInstance()->startQuest(_quest, armies)) setQuestRaid(cQuestRaid(_quest));
}

void cRaidNode::claim() {
    cSingleton<cRaidSystem>::GetInstance()->finishQuest(_quest);
    countGiftPoint();
    if (auto* page = cDialog::find<cDialogRaid>()) page->loadRaids();  // this card is gone
}

// It flies once the rewards have been seen. A chest shows them itself: then the bar just tells.
void cRaidNode::countGiftPoint() const {
    auto* lobby = sLobby::getInstance();
    auto* progress = lobby ? lobby->getProgressGift() : nullptr;
    Node* icon = owner()->find("ic");
    if (!progress || !icon) return;
    if (!cDialog::find<cDialogChestClaim>()) return progress->updateProgress();
    progress->_flyFrom = icon->worldPosition();
}

// The page may have closed, or have another mission here, when the ad is over.
void cRaidNode::shorten() {
    constexpr int kHalfHour = 1800;
    cSound::playClick();
    cGameUtils::watchAd([self = Weak(this), quest = _quest](bool isSkipped) {
        cSingleton<cRaidSystem>::GetInstance()->shortenQuest(quest, kHalfHour);
        if (!isSkipped) {
            qmxAppflyer::trackEvent("in_app_advertise", "ad_reward", "raid_time");
            cGameUtils::trackIAA("ad_reward", "raid_time", "in_app_advertise");
        }
        if (self) self->showState();
    });
}

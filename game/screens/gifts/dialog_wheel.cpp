#include "game/screens/gifts/dialog_wheel.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/server/game_config.h"
#include "game/screens/gifts/light_bulbs.h"
#include "game/screens/gifts/wheel_gifts.h"
#include "game/screens/gifts/wheel_roll.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/lobby/location_map_ui.h"
#include "game/screens/shop/top_bar.h"
#include "game/ui/countdown.h"
#include "game/ui/info_panel.h"
#include "game/ui/layout_parts.h"
#include "game/ui/needed_part.h"

static constexpr int kMostJackpots = 3;

static cWheelData& wheel() {
    return *cSingleton<cWheelData>::GetInstance();
}

static int kindOf(int sector) {
    if (sector == cWheelData::JACKPOT) return cWheelGifts::JACKPOT;
    return sector == cWheelData::FREE_SPIN ? cWheelGifts::FREE_SPIN : cWheelGifts::GIFT;
}

template <class T>
static T* attach(Node* place, T* component) {
    place->addComponent(component);
    return component;
}

void cDialogWheel::onEnter() {
    cDialog::onEnter();
    addPurses();
    addWheel();
    addButtons();
    addJackpots();
    listen(event_logged_in, [this](const Event&) { loadStats(); });
    cGameUtils::checkInternet();
    loadStats();
    show();
}

// Its name on the map tells when the next free spin comes.
void cDialogWheel::onExit() {
    cDialog::onExit();
    auto* lobby = sLobby::getInstance();
    if (lobby && lobby->getLocationMapUI()) lobby->getLocationMapUI()->loadWheel();
}

void cDialogWheel::addPurses() {
    _purses = {attach<cTopBarPurse>(neededPart(getUI(), "top_gold"), make<cTopBarGold>()),
               attach<cTopBarPurse>(neededPart(getUI(), "top_diamond"), make<cTopBarDiamond>())};
}

void cDialogWheel::addWheel() {
    Node* place = neededPart(getUI(), "wheel");
    _roll = attach(place, make<cWheelRoll>());
    _roll->_callBackRoll = [this](int) { showStop(); };
    _bulbs = attach(neededPart(place, "light_bulbs"), make<cLightBulbs>());
    _bulbs->playIdle();
    _reward = attach(neededPart(place, "reward"), make<cWheelReward>());
    _reward->_callBackEnd = [this] { endSpin(); };
    for (int sector = 0; sector < cWheelData::SECTORS; ++sector)
        _sectors[size_t(sector)] =
            attach(neededPart(place, format("board/node_gift_%d", sector)), make<cWheelGifts>());
}

void cDialogWheel::addButtons() {
    if (auto* back = getUI()->find<Widget>("btnBack")) back->onClick([this] { leave(); });
    for (const char* path : {"root/btn_spin", "root/btn_spin_free"}) {
        cNodeAction::playEffect(getUI()->find(path), "nodes/effect_btn_buy_3.csb", "idle");
        onPressAlways(std::string(path) + "/btnCollect", [this] { spin(); });
    }
}

void cDialogWheel::leave() {
    if (isMoving() || (_roll && _roll->isSpining())) return;
    cSound::playClick();
    hide();
}

// --- What the player sees before a spin

// The wheel follows the server's clock.
void cDialogWheel::loadStats() {
    if (_isBusy) return;
    bool isReady = cSingleton<cGameConfig>::GetInstance()->isLoadSuccess();
    showPart(getUI(), "root_internet", !isReady);
    showPart(getUI(), "root", isReady);
    for (auto& sector : _sectors) sector->owner()->setVisible(isReady);
    if (!isReady) return;
    loadBtnSpin();
    loadWheelGifts();
}

void cDialogWheel::loadBtnSpin() {
    int seconds = wheel().getTimeLeftFree();
    bool isFree = wheel().isFreeRoll() || seconds == 0;
    showPart(getUI(), "root/btn_spin_free", isFree);
    showPart(getUI(), "root/btn_spin", !isFree);
    if (seconds == 0) return;
    setPartText(getUI(), "root/btn_spin/lblPrice", std::to_string(wheel().getPriceToRoll()));
    auto* label = getUI()->find<Text>("root/btn_spin/lblFreeIn");
    if (!label) return;
    Countdown::run(
        label, [] { return wheel().getTimeLeftFree(); }, [this] { loadBtnSpin(); },
        cText::getText(text_ui, "free_in"));
}

void cDialogWheel::loadWheelGifts() {
    auto gifts = wheel().getListGifts();
    auto next = gifts.begin();
    for (int sector = 0; sector < cWheelData::SECTORS; ++sector) {
        int kind = kindOf(sector);
        bool isGift = kind == cWheelGifts::GIFT && next != gifts.end();
        _sectors[size_t(sector)]->setGifts(kind, isGift ? cUnitContent(*next) : cUnitContent::NONE);
        if (isGift) ++next;
    }
}

// --- One spin, in its order

// What it brings is the player's at once; the purses keep the secret until the wheel stands.
void cDialogWheel::spin() {
    if (_isBusy) return;
    for (auto& purse : _purses) purse->setEnableRefesh(false);
    auto stop = wheel().spin(_jackpots);
    if (!stop) {
        for (auto& purse : _purses) purse->setEnableRefesh(true);
        return;
    }
    _stop = *stop;
    _isBusy = true;
    _bulbs->playRotate();
    _roll->spin(_stop.sector);
    setEnableRoll(false);
}

void cDialogWheel::setEnableRoll(bool isEnabled) {
    for (const char* path : {"root/btn_spin/btnCollect", "root/btn_spin_free/btnCollect", "btnBack"}) {
        auto* button = getUI()->find<Widget>(path);
        if (!button) continue;
        button->setBright(isEnabled);
        button->setEnabled(isEnabled);
    }
    for (auto& purse : _purses) purse->setEnableTouch(isEnabled);
}

void cDialogWheel::showStop() {
    for (auto& purse : _purses) purse->setEnableRefesh(true);
    int kind = kindOf(_stop.sector);
    if (kind == cWheelGifts::JACKPOT) increaseJack();
    loadBtnSpin();
    bool isBigWin = _jackpots >= kMostJackpots;
    cSound::playSFX(kind == cWheelGifts::JACKPOT ? "sounds/wheel_win.mp3"
                                                 : "sounds/sfx_get_award_complete.mp3");
    if (isBigWin) {
        _bulbs->playBigWin(0);
    } else {
        _bulbs->playNormal(_stop.sector);
    }
    _reward->setBigWin(isBigWin);
    _reward->showGift(kind, _stop.gift);
}

void cDialogWheel::endSpin() {
    _isBusy = false;
    loadStats();
    setEnableRoll(true);
    _roll->reset();
    if (_jackpots >= kMostJackpots || _stop.sector != cWheelData::JACKPOT) resetJack();
    _bulbs->playIdle();
}

// --- Jackpots in a row

void cDialogWheel::addJackpots() {
    for (int i = 0; i < kMostJackpots; ++i)
        _lamps[size_t(i)] = attach(neededPart(getUI(), format("root/jack_pot_%d", i)),
                                   cNodeAction::create("nodes/jack_pot.csb"));
    loadGoldJack();

    Node* detail = neededPart(getUI(), "root/detail");
    _detail = attach(detail, cNodeAction::create("nodes/jack_pot_detail.csb"));
    detail->setVisible(false);
    for (int i = 0; i < kMostJackpots; ++i)
        setPartText(detail, format("root/lblPrice_%d", i),
                    cUtils::ConvertDotNumber(wheel().goldJackAcquire(i + 1), "."));
    onPressAlways("root/btnInfo", [this] {
        if (_detail->isVisible()) return;
        _detail->setVisible(true);
        _detail->playActionNoLoop("show");
    });
    closeWithTap(detail, [this] {
        if (!_detail->isPlaying()) _detail->setAutoHideAnim("hide");
    });
}

void cDialogWheel::loadGoldJack() {
    constexpr const char* kPiles[]{"icons/reward/gold_1.png", "icons/reward/gold_2.png",
                                   "icons/reward/gold_4.png"};
    setPartPicture(getUI(), "root/icon_gold", kPiles[std::min(_jackpots, kMostJackpots - 1)]);
    if (_jackpots < kMostJackpots)
        setPartText(getUI(), "root/lblGoldJack",
                    cUtils::ConvertDotNumber(wheel().goldJackAcquire(_jackpots + 1), "."));
}

void cDialogWheel::increaseJack() {
    if (_jackpots == kMostJackpots) return;
    _lamps[size_t(_jackpots++)]->playActionNoLoop("show");
    loadGoldJack();
}

void cDialogWheel::resetJack() {
    while (_jackpots > 0) _lamps[size_t(--_jackpots)]->playActionNoLoop("hide");
    loadGoldJack();
}

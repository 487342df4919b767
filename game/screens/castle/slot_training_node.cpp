#include "game/screens/castle/slot_training_node.h"

#include "engine/base/text.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/castle/training.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/screens.h"
#include "game/screens/army/army_slot_node.h"
#include "game/screens/castle/exp_bar.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/needed_part.h"
#include "game/ui/node_effects.h"

static cTraining& training() {
    return *player().getTraining();
}

void cSlotTrainingNode::press(const char* path, void (cSlotTrainingNode::*pressed)()) {
    if (auto* button = owner()->find<Widget>(path))
        button->onClick([this, pressed] {
            cSound::playClick();
            (this->*pressed)();
        });
}

void cSlotTrainingNode::onAdd() {
    press("in_select/btnSelect", &cSlotTrainingNode::start);
    press("in_train/btnBuy", &cSlotTrainingNode::skip);
    press("in_train/btnFinish", &cSlotTrainingNode::acquireSlot);
    if (auto* button = owner()->find<Widget>("in_select/btnClose"))
        button->onClick([this] {
            if (_state != CHOSEN) return;
            cSound::playClick();
            setState(EMPTY);
            showPart(owner(), "exp_bar", false);
            if (_callBackArmy) _callBackArmy();
        });
    if (auto* lock = owner()->find<Widget>("lock/bg"))
        lock->onClick([] {
            cSound::playClick();
            Screens::open("pass");
        });
    owner()->listen(event_training_claimed, [this](auto&) { acquireSlot(); });
    owner()->listen(event_pass_bought, [this](auto&) {
        if (_state == LOCKED) setState(EMPTY);
    });
    showPart(owner(), "exp_bar", false);
}

std::string cSlotTrainingNode::getArmyId() const {
    return _army ? _army->getId() : "";
}

// --- What it shows

void cSlotTrainingNode::setSlot(int slot) {
    _slot = slot;
    bool isPremium = slot == cTraining::kPremiumSlot;
    if (Node* bonus = showPart(owner(), "ic_bonus", isPremium))
        setPartText(bonus, "lblPercent",
                    format("+%d%%", cDataJson::getJson(json_training).toInt("exp_bonus_premium")));
    if (cArmyData* army = armies().getArmy(training().getArmyIdTrain(slot))) return setArmyInTrain(army);
    if (isPremium && !arena().isBattlePass()) return setState(LOCKED);
    _army ? setArmySelect(_army) : setState(EMPTY);
}

void cSlotTrainingNode::setState(int state) {
    _state = state;
    showPart(owner(), "in_train", state == TRAINING);
    showPart(owner(), "lock", state == LOCKED);
    Node* select = showPart(owner(), "in_select", state == EMPTY || state == CHOSEN);
    if (state == EMPTY || state == LOCKED) _army = nullptr;
    if (!select) return;
    bool isChosen = state == CHOSEN;
    showPart(select, "empty", !isChosen);
    showPart(select, "card_army", isChosen);
    showPart(select, "btnClose", isChosen);
    showPart(select, "lblLimited", false);
    showPart(select, "btnSelect");
    if (auto* button = select->find<Widget>("btnSelect")) button->setBright(isChosen);
}

void cSlotTrainingNode::setArmySelect(cArmyData* army) {
    if (army != _army) showPart(owner(), "exp_bar", false);  // it tells of the one before
    _army = army;
    setState(CHOSEN);
    Node* select = owner()->find("in_select");
    if (!select) return;
    if (Node* card = select->find("card_army")) card->obtain<cArmySlotNode>()->setArmyData(army);
    int level = army->getCurLevel();
    if (level < training().getLevelArmyLimit()) return;
    showPart(select, "btnSelect", false);
    setPartText(
        select, "lblLimited",
        format(cText::getText(text_main, "txt_require_barrack"), training().getBarrackRequire(level)));
}

void cSlotTrainingNode::setArmyInTrain(cArmyData* army) {
    _army = army;
    setState(TRAINING);
    Node* train = owner()->find("in_train");
    if (!train) return;
    if (Node* card = train->find("card_army")) card->obtain<cArmySlotNode>()->setArmyData(army);
    showTimeLeft();
}

void cSlotTrainingNode::showTimeLeft() {
    Node* train = owner()->find("in_train");
    auto* bar = train->find<LoadingBar>("time_bar/pbProcess");
    auto* label = train->find<Text>("time_bar/lblTime");
    bool isOver = training().isTrainingFinish(_slot);
    showPart(train, "btnBuy", !isOver);
    showPart(train, "btnFinish", isOver);
    if (!bar || !label) return;
    bar->stopAllActions();
    label->stopAllActions();
    if (isOver) {
        _skipPrice = 0;
        bar->setPercent(100);
        return label->setText(format(translated("+%dExp"), training().getExpToAcquire(_slot)));
    }
    showProgress();
    bar->run(act::forever(act::sequence({act::delay(1), act::call([this] { showProgress(); })})));
    Countdown::run(
        label, [slot = _slot] { return training().getTimeLeft(slot); },
        [this] {
            refesh();
            sendEvent(event_training_changed);
        });
}

void cSlotTrainingNode::showProgress() {
    Node* train = owner()->find("in_train");
    float left = float(training().getTimeLeft(_slot)) / float(std::max(1, training().getTimeToTrain()));
    neededPart<LoadingBar>(train, "time_bar/pbProcess")->setPercent(100 - 100 * left);
    _skipPrice = training().getPriceToSkip(_slot);
    setPartText(train, "btnBuy/lblPrice", cUtils::ConvertMinimizeNumber(_skipPrice));
}

// --- Training

void cSlotTrainingNode::start() {
    if (_state != CHOSEN || !training().startTrain(_slot, getArmyId())) return;
    qmxSDKv2::logEvent("training", format("%s;%d", getArmyId(), _army->getCurLevel()));
    refesh();
    LobbyLesson::checkDoneTask(TASK_TRAINING_BEGUN);
}

void cSlotTrainingNode::skip() {
    if (_state != TRAINING) return;
    if (!training().buyEnd(_slot)) {
        if (_callBackNoGold) _callBackNoGold();
        return;
    }
    qmxSDKv2::logEvent("spend_virtual_currency", "item_name;skip_train;virtual_currency_name;gold");
    acquireSlot();
}

void cSlotTrainingNode::acquireSlot() {
    if (_state != TRAINING || training().getArmyIdTrain(_slot).empty()) return;
    auto* upgrade = balance().getArmyUpgrade();
    const cArmyData* army = _army;
    int oldLevel = army->getCurLevel(), oldExp = army->getCurExp();
    int gained = training().acquireTrain(_slot), level = army->getCurLevel();
    refesh();  // without the pass, this place forgets it
    Node* place = owner()->find("exp_bar");
    if (!place) return;
    place->addChild(cGameUtils::createEffectExpGain(gained));
    auto* bar = place->obtain<cExpBar>();
    bar->setValue(oldLevel, level, oldExp, upgrade->getExpRequire(oldLevel), army->getCurExp(),
                  upgrade->getExpRequire(level));
    bar->_callBackEnd = [this] {
        if (_callBackTraining) _callBackTraining();
    };
}

#include "game/screens/army/dialog_army_list.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/player/user_notify.h"
#include "game/screens/army/army_select_info.h"
#include "game/screens/army/dialog_army_info.h"
#include "game/screens/lobby/bot_bar.h"
#include "game/screens/lobby/lobby.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/messages.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

bool cDialogArmyList::init() {
    setID(screen_army_list);
    return cDialog::init("dialogs/select_army.csb");
}

void cDialogArmyList::onEnter() {
    setAround({.below = ALL_HIDDEN, .wallet = false, .banner = !LobbyLesson::isInTutorial()});
    cDialog::onEnter();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_army_list]);
    onPress("btnBack", [this] { hide(); });
    _listArmyExist = getUI()->find<ScrollView>("root/army_exist");
    addTeam();
    addCatList();
    loadCatUsing();
    checkNotify();
    listen(event_army_unlocked, [this](auto&) { reload(); });
    _callBackShow = [] { LobbyLesson::checkDoneTask(TASK_WAY_TAKEN); };  // whichever it was
    show();
    auto* marks = cSingleton<cUserNotify>::GetInstance();
    if (marks->isNotifyNewArmy()) marks->setNewArmy(false);
}

void cDialogArmyList::onExit() {
    cDialog::onExit();
    if (auto* lobby = sLobby::getInstance())
        if (auto* tabs = lobby->getBotBar()) tabs->checkNotifyArmy();
    sendEvent(event_notify, notify_tutorial_exp);
    if (_isCheckTutorial) sendEvent(event_notify, notify_tutorial);
    qmxSDKv2::logScreen(SCREEN_NAME[screen_lobby]);
}

cDialog* cDialogArmyList::reload() {
    cSingleton<cUserNotify>::GetInstance()->checkNotify();
    loadCatUsing();
    loadCatExist();
    checkNotify();
    return this;
}

// --- The team

void cDialogArmyList::addTeam() {
    for (size_t i = 0; i < _armyUsingInfos.size(); ++i) {
        Node* place = getUI()->find(format("root/army_selected/army_%d", int(i)));
        if (!place) continue;
        auto* card = place->obtain<cArmySelectInfo>();
        _armyUsingInfos[i] = card;
        if (auto* touch = card->getTouch())
            touch->onClick([this, card] {
                if (isHiding()) return;
                cSound::playClick();
                if (!card->getArmyId().empty()) LobbyLesson::checkDoneTask(TASK_CAT_CHOSEN);
                enterInfo(card->getArmyId(), card->_indexUsing);
            });
    }
}

// Free places come last.
void cDialogArmyList::loadCatUsing() {
    _listArmyUsing.clear();
    for (const char* classKey : HERO_CLASSES) {
        std::string id = armies().getArmyUsing(classKey);
        if (!id.empty()) _listArmyUsing.push_back(id);
    }
    for (size_t i = 0; i < _armyUsingInfos.size(); ++i) {
        cArmySelectInfo* card = _armyUsingInfos[i];
        if (!card) continue;
        card->_indexUsing = int(i);
        card->setArmyUsing(i < _listArmyUsing.size() ? _listArmyUsing[i] : "");
    }
}

cArmySelectInfo* cDialogArmyList::getArmyNode(const std::string& id) const {
    for (auto& card : _armyUsingInfos)
        if (card && card->getArmyId() == id) return card;
    return nullptr;
}

// --- The others

// The strongest first, then those that the player has yet to get.
static std::vector<cArmyData*> armiesAside() {
    std::vector<cArmyData*> list;
    for (const std::string& id : armies()._listArmy)
        if (cArmyData* army = armies().getArmy(id); !army->isUsing()) list.push_back(army);
    std::ranges::stable_sort(list, std::greater(), &cArmyData::getCurLevel);
    return list;
}

void cDialogArmyList::addCatList() {
    if (!_listArmyExist) return;
    constexpr int kColumns = 6;
    constexpr float kBelow = 20;
    for (size_t i = armiesAside().size(); i > 0; --i) {
        Node* node = layouts().createOnlyNodeWithURL("nodes/cards/army_select_info.csb");
        _listArmyExist->addChild(node);
        auto* card = node->obtain<cArmySelectInfo>();
        card->_callBackInfo = [this](const std::string& id) {
            if (!isHiding()) enterInfo(id, -1);
        };
        if (auto* touch = card->getTouch()) touch->onClick([this, card] { pressCard(card); });
    }
    loadCatExist();
    cGameUtils::rearrangeScrollviewHVCenter(_listArmyExist, kColumns, {0, kBelow});
}

// The cards stay where they are: nobody loses his place in the list.
void cDialogArmyList::loadCatExist() {
    select(nullptr);
    if (!_listArmyExist) return;
    auto list = armiesAside();
    auto& cards = _listArmyExist->children();
    for (size_t i = 0; i < cards.size(); ++i) {
        cards[i]->setVisible(i < list.size());
        if (i < list.size()) cards[i]->obtain<cArmySelectInfo>()->setArmySelect(list[i]);
    }
    showPart(getUI(), "root/lblEmpty", list.empty());
}

void cDialogArmyList::checkNotify() {
    for (auto& card : _armyUsingInfos)
        if (card) card->checkNotify();
    if (!_listArmyExist) return;
    for (auto& card : _listArmyExist->children())
        if (card->isVisible()) card->obtain<cArmySelectInfo>()->checkNotify();
}

void cDialogArmyList::select(cArmySelectInfo* card) {
    if (_infoSelected) _infoSelected->hideInfo();
    _infoSelected = card;
    if (card) card->showInfo();
}

void cDialogArmyList::pressCard(cArmySelectInfo* card) {
    cSound::playClick();
    int stage = card->getStageUnlock();
    if (stage == -1) return select(card);
    if (_infoSelected) _infoSelected->hideInfo();
    cGameUtils::showRefusal(format(cText::getText(text_main, "txt_found_card"), stage));
}

// The arrows of the page lead through the team; an army from the list joins it there.
void cDialogArmyList::enterInfo(const std::string& id, int indexUsing) {
    if (id.empty()) return;
    auto* page = cDialog::createDialog<cDialogArmyInfo>();
    page->loadArmy(id);
    page->addArmyList(_listArmyUsing, indexUsing, indexUsing == -1 ? id : "");
}

#include "game/screens/season/dialog_event_season.h"

#include <array>
#include <ranges>

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_csv.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/season/event_season.h"
#include "game/rules/season/event_season_obj.h"
#include "game/rules/server/game_config.h"
#include "game/screens/gifts/node_daily_gift.h"
#include "game/screens/lobby/place_news.h"
#include "game/screens/lobby/place_title.h"
#include "game/screens/season/dialog_confirm_finish.h"
#include "game/screens/season/event_season_node.h"
#include "game/screens/shop/market_detail.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/node_effects.h"

namespace {
struct EventTab {
    const char *button, *notify, *chosen, *list;
};
}
static constexpr std::array kTabs{
    EventTab{"root/tab_gift", "root/tab_gift/notify", "root/tab_gift/btn_sel", "root/process/list_gift"},
    EventTab{"root/tab_daily", "root/tab_daily/notify", "root/tab_daily/btn_sel",
             "root/process/list_gift_daily"},
};

static cEventSeason& season() {
    return *cSingleton<cEventSeason>::GetInstance();
}

void cDialogEventSeason::onEnter() {
    cDialog::onEnter();
    onPress("btnBack", [this] { hide(); });
    addInfo("btnInfo", "nodes/event_detail.csb");
    for (int tab = 0; tab < int(kTabs.size()); ++tab)
        onPress(kTabs[size_t(tab)].button, [this, tab] { changeTab(tab); });
    _listGift = getUI()->find<ScrollView>(kTabs[EXCHANGE].list);
    _listDaily = getUI()->find<ScrollView>(kTabs[DAILY].list);
    if (Node* detail = getUI()->find("card_detail")) _detail = detail->obtain<cMarketDetail>();
    changeTab(EXCHANGE);
    loadStats();
    listen(event_season_loaded, [this](auto&) { loadStats(); });
    auto showNewDay = [this] {  // nothing counts down to it
        if (_state == cEventSeason::RUNNING && season().isNotifyNewEvent()) loadListEvent();
    };
    run(act::forever(act::sequence({act::delay(1), act::call(showNewDay)})));
    cSingleton<cGameConfig>::GetInstance()->checkLoad();
    show();
}

void cDialogEventSeason::changeTab(int tab) {
    if (tab == _tab) return;
    _tab = tab;
    for (int i = 0; i < int(kTabs.size()); ++i) {
        showPart(getUI(), kTabs[size_t(i)].chosen, i == tab);
        showPart(getUI(), kTabs[size_t(i)].list, i == tab);
    }
    checkOutOfGift();
}

void cDialogEventSeason::playGiftDetail(const cUnitContent& gift) {
    if (_detail) _detail->show(gift);
}

// --- Where the event stands

namespace {
struct StatePage {
    const char* panel;
    const char* time = nullptr;  // the label that counts down to the next state
    const char* words = nullptr;
    int (cEventSeason::*secondsLeft)() const = nullptr;
};
}
static constexpr std::array kStates{
    StatePage{"root/loading"},
    StatePage{"root/force_update"},
    StatePage{"root/in_start", "root/in_start/lblContent", "txt_start_in", &cEventSeason::getTimeStartLeft},
    StatePage{"root/process", "lblTimeLeft", "txt_end_in", &cEventSeason::getTimeEndLeft},
    StatePage{"root/process", "lblTimeLeft", "txt_close_in", &cEventSeason::getTimeCloseLeft},
    StatePage{"root/in_closed"},
};

void cDialogEventSeason::loadStats() {
    _state = season().getCurState();
    for (const StatePage& state : kStates) showPart(getUI(), state.panel, false);
    showPart(getUI(), kStates[size_t(_state)].panel);
    bool isOpen = season().isExchangeOpen();
    showPart(getUI(), "lblTimeLeft", isOpen);
    for (const EventTab& tab : kTabs) showPart(getUI(), tab.button, isOpen);
    if (Node* feast = getUI()->find("feast")) showElves(feast, _state == cEventSeason::RUNNING);
    countDown();
    if (isOpen) loadListEvent();
    if (_state == cEventSeason::RUNNING) return loadListDailyGift();
    showPart(getUI(), kTabs[DAILY].button, false);  // its days are over
    changeTab(EXCHANGE);
    checkOutOfGift();
}

// Where the end brings no other state, the next event brings one.
void cDialogEventSeason::countDown() {
    const StatePage& state = kStates[size_t(_state)];
    auto* label = state.time ? getUI()->find<Text>(state.time) : nullptr;
    if (!label) return;
    auto over = [this] {
        if (season().getCurState() != _state) loadStats();
    };
    Countdown::run(
        label, [left = state.secondsLeft] { return (season().*left)(); }, over,
        cText::getText(text_main, state.words));
}

// --- What materials buy

void cDialogEventSeason::loadListEvent() {
    if (!_listGift) return;
    bool isFirst = _listGift->children().empty();
    float place = isFirst ? 0 : _listGift->percentVertical();
    _listGift->removeAllChildren();
    auto gifts = season().getListEvent();
    for (const auto& gift : gifts) {
        Node* card = cEventSeasonNode::createNode(gift)->owner();
        _listGift->addChild(card);
        showPart(card, "ic_noti_new", season().getDayEventSaved() < gift->getDayUnlocked());
    }
    _giftCount = int(gifts.size());
    cGameUtils::rearrangeScrollviewHVCenter(_listGift, 1, {});
    _listGift->jumpToPercentVertical(place);
    checkOutOfGift();
    showNews();
}

// The player has seen what is new, once it is on the list.
void cDialogEventSeason::showNews() {
    bool isNew = season().isNotifyNewEvent();
    showBadge(getUI()->find(kTabs[EXCHANGE].notify), season().getNumNotifyClaim(),
              isNew ? Mark::New : Mark::None);
    if (isNew) season().updateDayNewEvent();
}

void cDialogEventSeason::checkOutOfGift() {
    showPart(getUI(), "root/process/out_of_gifts",
             _giftCount < 1 && _tab == EXCHANGE && season().isExchangeOpen());
}

// --- A gift for each day

void cDialogEventSeason::loadListDailyGift() {
    constexpr int kColumns = 5;
    if (!_listDaily) return;
    const cSheet& gifts = cDataCSV::getSheet(sheet_daily_gift);
    int received = season().getDayReceived(), seconds = season().getTimeDailyLeft();
    for (int day = 0; day < gifts.size(); ++day) {
        std::string name = format("item_%d", day);
        if (day >= int(_listDaily->children().size())) {
            auto* made = cNodeDailyGift::createNode("nodes/daily_gift_xmas.csb");
            made->owner()->setName(name);
            made->setDay(day + 1);
            made->_callBackTouch = [this] { claimDailyGift(); };
            _listDaily->addChild(made->owner());
        }
        Node* place = _listDaily->child(name);
        auto* cell = place->component<cNodeDailyGift>(cNodeDailyGift::COMPONENT_NAME);
        bool isNext = day == received, isReady = isNext && seconds < 1;
        cell->setItemId(cUnitContent(gifts.getRow(day)->toString("gifts")),
                        day < received ? cNodeDailyGift::CLAIMED
                        : isReady      ? cNodeDailyGift::CLAIMABLE
                                       : cNodeDailyGift::LATER);
        cell->setTimeLeft(isNext ? seconds : 0, [this] { loadListDailyGift(); });
        auto* skip = dynamic_cast<Widget*>(showPart(place, "btnSkip", isNext && !isReady));
        if (!skip) continue;
        setPartText(skip, "price_diamond/lblPrice", std::to_string(cEventSeason::getDailyGiftPrice()));
        skip->onClick([this] { askToSkip(); });
    }
    cGameUtils::rearrangeScrollviewHVCenter(_listDaily, kColumns, {});
    showPart(getUI(), kTabs[DAILY].notify, season().isDailyGiftDue());
}

void cDialogEventSeason::claimDailyGift() {
    cSound::playClick();
    season().claimDailyGift(false);
    loadStats();
}

void cDialogEventSeason::askToSkip() {
    cSound::playClick();
    auto* question = createDialog<cDialogConfirmFinish>();
    question->setText(cText::getText(text_main, "txt_confirm_finish_daily"));
    question->setPrice(cEventSeason::getDailyGiftPrice());
    question->_callBackConfirm = [self = Weak(this)](Widget* button) {
        if (!season().buyDailyGift()) return;
        cGameUtils::runEffectDiamondReduce(-cEventSeason::getDailyGiftPrice(), "diamond",
                                           button->worldPosition());
        if (self) self->loadStats();
    };
}

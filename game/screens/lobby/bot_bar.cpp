#include "game/screens/lobby/bot_bar.h"

#include <algorithm>
#include <array>

#include "engine/scene/event.h"
#include "engine/widgets/widget.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/achievement.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/shop/shop_item.h"
#include "game/screens/lobby/place_title.h"
#include "game/screens/pages.h"
#include "game/services/remote_switches.h"
#include "game/ui/layout_parts.h"
#include "game/ui/needed_part.h"

// --- What waits behind a tab

namespace {
struct Notice {
    int count = 0;
    Mark mark = Mark::None;
};
}

static Notice dueIf(bool isDue) {
    return {0, isDue ? Mark::Due : Mark::None};
}

static const cUserNotify& marks() {
    return *cSingleton<cUserNotify>::GetInstance();
}

static Notice armyNotice() {
    return {marks().getNotifyNum(cUserNotify::UNITS), marks().isNotifyNewArmy() ? Mark::New : Mark::None};
}
static Notice bagNotice() {
    return dueIf(marks().isNotifyNewBag());
}
static Notice shopNotice() {
    return {player().getShopItem()->isNotify()};
}
static Notice castleNotice() {
    return dueIf(cSingleton<cCastleObj>::GetInstance()->isNotify());
}
static Notice questNotice() {
    return dueIf(cSingleton<cAchievementSystem>::GetInstance()->isNotify() ||
                 cSingleton<cQuestDailySystem>::GetInstance()->isNotify());
}
static Notice forgeNotice() {
    return dueIf(cSingleton<cListEquipment>::GetInstance()->isNotifyEquip());
}

namespace {
struct TabNotice {
    std::string_view page;
    Notice (*get)();
};
}
constexpr std::array kNotices{
    TabNotice{"army", &armyNotice},    TabNotice{"castle", &castleNotice}, TabNotice{"forge", &forgeNotice},
    TabNotice{"quests", &questNotice}, TabNotice{"shop", &shopNotice},     TabNotice{"spells", &bagNotice},
};

// --- The tabs

Node* cBotBar::find(std::string_view page) const {
    return neededPart(owner(), cLobbyPage::get(page).place.node);
}

void cBotBar::onAdd() {
    for (const cLobbyPage& page : cLobbyPage::all()) {
        Node* tab = page.place.where == cLobbyPage::TAB ? find(page.name) : nullptr;
        if (!tab) continue;
        _tabs.push_back(&page);
        if (auto* touch = tab->find<Widget>("bg"))
            touch->onClick([tab, &page] {
                cSound::playClick();
                if (Node* mark = tab->child("ic_new"); mark && page.isOpen()) mark->setVisible(false);
                page.enter();
            });
    }
    updateStates();
    addDBListener(db_notify, [this] { updateStates(); });
    owner()->listen(event_daily_quests, [this](auto&) { checkNotifyDailyQuest(); });
}

Widget* cBotBar::getTab(std::string_view page) const {
    Node* tab = cLobbyPage::get(page).isOpen() ? find(page) : nullptr;
    return tab ? tab->find<Widget>("bg") : nullptr;
}

// Where the server wants locked tabs gone, the first one stays as a riddle.
static void showLock(Node* tab, bool isLocked) {
    bool isRemoved = isLocked && cGameUtils::isRemovedWhenLock();
    bool isFirst = tab == tab->parent()->children().front();
    tab->setVisible(!isRemoved || isFirst);
    showPart(tab, "lock", isLocked && !isRemoved);
    if (Node* icon = tab->find("ic")) cUtils::setBright(icon, !isLocked);
    if (Node* title = showPart(tab, "lblTitle", !isRemoved)) title->setOpacity(isLocked ? 150 : 255);
    if (isFirst) showPart(tab, "question", isRemoved);
}

void cBotBar::updateStates() {
    for (const cLobbyPage* page : _tabs) {
        showLock(find(page->name), !page->isOpen() && !page->place.opensEarly);
        checkNotify(page->name);
    }
    arrange();
}

// The row ends at the bar's right end, however many there are.
void cBotBar::arrange() {
    constexpr float kStep = 110, kEnd = -60;
    auto& tabs = owner()->children();
    auto after = std::count_if(tabs.begin(), tabs.end(), [](auto& tab) { return tab->isVisible(); });
    for (auto& tab : tabs)
        if (tab->isVisible()) tab->setX(kEnd - kStep * float(--after));
}

void cBotBar::checkNotify(std::string_view page) {
    auto row = std::ranges::find(kNotices, page, &TabNotice::page);
    Node* tab = find(page);
    if (!tab || row == kNotices.end()) return;
    Notice notice = cLobbyPage::get(page).isOpen() ? row->get() : Notice{};
    showBadge(tab->find("notify"), notice.count, notice.mark);
}

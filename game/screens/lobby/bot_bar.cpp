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
#include "game/ui/game_utils.h"
#include "game/ui/layout_parts.h"

// --- What waits behind a tab: so many things, or something new

struct Notice {
    int count = 0;
    bool isNew = false;
};

static const cUserNotify& marks() {
    return *cSingleton<cUserNotify>::GetInstance();
}

static Notice armyNotice() {
    return {marks().getNotifyNum(cUserNotify::UNITS), marks().isNotifyNewArmy()};
}
static Notice bagNotice() {
    return {0, marks().isNotifyNewBag()};
}
static Notice shopNotice() {
    return {cSingleton<cUserProfiler>::GetInstance()->getShopItem()->isNotify(), false};
}
static Notice castleNotice() {
    return {0, cSingleton<cCastleObj>::GetInstance()->isNotify()};
}
static Notice questNotice() {
    return {0, cSingleton<cAchievementSystem>::GetInstance()->isNotify() ||
                   cSingleton<cQuestDailySystem>::GetInstance()->isNotify()};
}
static Notice forgeNotice() {
    return {0, cSingleton<cListEquipment>::GetInstance()->isNotifyEquip()};
}

// --- The tabs

struct Tab {
    std::string_view button;
    std::string_view page;
    Notice (*notice)();
};
constexpr std::array kTabs{
    Tab{"btnSpell", "spells", &bagNotice},      Tab{"btnTalent", "army", &armyNotice},
    Tab{"btnShop", "shop", &shopNotice},        Tab{"btnCastle", "castle", &castleNotice},
    Tab{"btnChallenge", "challenges", nullptr}, Tab{"btnForg", "forge", &forgeNotice},
    Tab{"btnQuest", "quests", &questNotice},    Tab{"btnInventory", "bag", nullptr},
};

void cBotBar::onAdd() {
    for (const Tab& tab : kTabs) {
        Node* button = owner()->find(tab.button);
        if (!button) continue;
        if (auto* touch = button->find<Widget>("bg"))
            touch->onClick([&tab] {
                cSound::playClick();
                cLobbyPage::get(tab.page).enter();
            });
    }
    updateStates();
    addDBListener(db_notify, [this] { updateStates(); });
    owner()->listen(event_daily_quests, [this](auto&) { checkNotifyDailyQuest(); });
}

Widget* cBotBar::getTab(std::string_view page) const {
    auto tab = std::ranges::find(kTabs, page, &Tab::page);
    bool isThere = tab != kTabs.end() && cLobbyPage::get(page).isOpen();
    return isThere ? owner()->find<Widget>(std::string(tab->button) + "/bg") : nullptr;
}

// Where the server wants locked tabs gone, the first one stays as a riddle.
static void showLock(Node* button, bool isLocked, bool isFirst) {
    bool isRemoved = isLocked && cGameUtils::isRemovedWhenLock();
    button->setVisible(!isRemoved || isFirst);
    showPart(button, "lock", isLocked && !isRemoved);
    if (Node* icon = button->find("ic")) cUtils::setBright(icon, !isLocked);
    if (Node* title = showPart(button, "lblTitle", !isRemoved)) title->setOpacity(isLocked ? 150 : 255);
    if (isFirst) showPart(button, "question", isRemoved);
}

void cBotBar::updateStates() {
    for (const Tab& tab : kTabs) {
        Node* button = owner()->find(tab.button);
        if (!button) continue;
        showLock(button, !cLobbyPage::get(tab.page).isOpen(), &tab == kTabs.data());
        checkNotify(tab.button);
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

void cBotBar::checkNotify(std::string_view button) {
    const Tab& tab =
        *std::find_if(kTabs.begin(), kTabs.end(), [=](auto& row) { return row.button == button; });
    Notice notice = tab.notice && cLobbyPage::get(tab.page).isOpen() ? tab.notice() : Notice{};
    showBadge(owner()->find(std::string(button) + "/notify"), notice.count, notice.isNew);
}

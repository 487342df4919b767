// What comes up by itself in the lobby, the most urgent first: one thing at a time, and only while nothing
// else is open.
#include <algorithm>
#include <utility>

#include "game/core/text.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/army_data.h"
#include "game/rules/player/user_level.h"
#include "game/rules/spells/user_item.h"
#include "game/screens/arena/dialog_battle_pass.h"
#include "game/screens/arena/dialog_rank_up.h"
#include "game/screens/arena/dialog_season_end.h"
#include "game/screens/army/dialog_army_level_up.h"
#include "game/screens/gifts/dialog_daily_bonus.h"
#include "game/screens/gifts/dialog_gift_progress.h"
#include "game/screens/goods/dialog_level_up.h"
#include "game/screens/goods/dialog_new_unit.h"
#include "game/screens/lobby/announcements.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/settings/dialog_rate.h"
#include "game/screens/shop/dialog_chest_free.h"
#include "game/screens/shop/dialog_special.h"
#include "game/ui/dialogs/dialog_close.h"
#include "game/ui/lobby_lesson.h"

template <class T>
static void show() {
    cDialog::createDialog<T>();
}

// --- The arena

static bool isLeagueNew() {
    return arena()._previousLeague != -1 && arena()._previousLeague != arena().getRankLeague();
}

static void showLeague() {
    int league = arena().getRankLeague(), before = std::exchange(arena()._previousLeague, league);
    cDialog::createDialog<cDialogRankUp>()->playRankEffect(before, league);
}

static void tellPassIsOver() {
    auto* dialog = cDialog::createDialog<cDialogClose>();
    dialog->setContent(cText::getText(text_main, "txt_pass_is_over"));
    dialog->_callBackClose = [] { arena().endPassOver(); };
}

// --- Levels

static bool isLevelNew() {
    return cSingleton<cUserLevel>::GetInstance()->getIsUserLevelUp();
}

static void showLevel() {
    cSingleton<cUserLevel>::GetInstance()->setIsUserLevelUp(false);
    cDialog::createDialog<cDialogLevelUp>();
}

// --- The bar of gift points

static bool isGiftFull() {
    return cDialogGiftProgress::isWanted(sLobby::getInstance()->_giftPointsGained);
}

static void showFullGift() {
    int gained = std::exchange(sLobby::getInstance()->_giftPointsGained, 0);
    cDialog::createDialog<cDialogGiftProgress>()->setGiftProgress(gained);
}

// --- Spells that the campaign has brought

static const cUserSkill* nextSpell() {
    auto* spells = cSingleton<cUserItem>::GetInstance();
    for (const cUserSkill& spell : spells->getListSkill())
        if (spells->isNewItem(spell.id) && cUnitContent("item", spell.id, 1).isNew()) return &spell;
    return nullptr;
}

static void showSpell() {
    cUnitContent content("item", nextSpell()->id, 1);
    content.setNew();
    cDialog::createDialog<cDialogNewUnit>()->showNewContent(content);
}

// --- Their order

namespace {
struct News {
    bool (*isDue)();
    void (*show)();
    std::string_view lesson = {};  // in their place: it knows itself whether it is due
};
}
static constexpr News lesson(std::string_view name) {
    return {nullptr, nullptr, name};
}

static constexpr News kNews[]{
    {&isLeagueNew, &showLeague},
    {&isLevelNew, &showLevel},
    lesson("army"),
    {[] { return !cArmyData::_listArmyLevelUp.empty(); }, [] { cDialogArmyLevelUp::openNext(); }},
    lesson("gift"),
    lesson("quests"),
    lesson("forge"),
    lesson("spells"),
    lesson("shop"),
    lesson("training"),
    lesson("boosts"),
    lesson("levels"),
    lesson("campaign"),
    lesson("skill"),
    lesson("chest"),
    {&cDialogDailyBonus::isWanted, &show<cDialogDailyBonus>},
    {&cDialogRate::isWanted, &show<cDialogRate>},
    {[] { return arena().getSeasonOver() != 0; }, &show<DialogSeasonOver>},
    {[] { return arena().isSeasonEndSoon(); }, &show<cDialogSeasonEnd>},
    {[] { return arena().isPassOver(); }, &tellPassIsOver},
    {&isGiftFull, &showFullGift},
    {&isPlaceNew, &announcePlace},
    {[] { return nextSpell() != nullptr; }, &showSpell},
    lesson("gems"),
};
// Only for who comes home, once in a run.
static constexpr News kOffers[]{
    {&cDialogBattlePass::isWanted, &show<cDialogBattlePass>},
    {&cDialogChestFree::isWanted, &show<cDialogChestFree>},
    {&cDialogSpecial::isWanted, &show<cDialogSpecial>},
};

static bool isTold(const News& news) {
    if (!news.lesson.empty()) return LobbyLesson::start(news.lesson);
    if (!news.isDue()) return false;
    news.show();
    return true;
}

// Who is just leaving counts, too: some settle only then what they were about.
static bool isDialog(const Ref<Node>& node) {
    return dynamic_cast<cDialog*>(node.get()) != nullptr;
}

bool sLobby::isBusy() const {
    bool isPointing = _light && _light->isRunning();
    return std::ranges::any_of(children(), isDialog) || isPointing || LobbyLesson::isInTutorial();
}

void sLobby::whenFree(const std::string& key, std::function<void()> then) {
    after(0.1f, key, [=, this] { isBusy() ? whenFree(key, then) : then(); });
}

bool sLobby::checkTutorial() {
    return isBusy() || std::ranges::any_of(kNews, isTold);
}

void sLobby::welcome() {
    if (!checkTutorial()) (void)std::ranges::any_of(kOffers, isTold);
}

#include "game/screens/arena/dialog_leaderboard.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/http_server.h"
#include "game/screens/arena/leaderboard.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"
#include "game/ui/needed_part.h"
#include "game/ui/node_action.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

namespace {
struct Tab {
    std::string panel, button;
    const char* title;
    void (cHttpServer::*ask)();
};
}
static const std::array kTabs{
    Tab{"classic", "btnClassic", "txt_top_campaign", &cHttpServer::getLeaderBoardClassic},
    Tab{"endless", "btnEndless", "txt_top_endless", &cHttpServer::getLeaderBoardEndless},
    Tab{"ranking", "btnRank", "txt_top_pvp", &cHttpServer::getLeaderBoardRanking},
};

static cLeaderboard& boards() {
    return *cSingleton<cLeaderboard>::GetInstance();
}

void cDialogLeaderboard::onEnter() {
    cDialog::onEnter();
    onPress("bg", [this] { hide(); });
    onPressAlways("btnCancel", [this] { hide(); });
    cNodeAction::playEffect(getUI()->find("root/board/node_wait"), "nodes/node_waiting.csb", "idle");
    for (int tab = 0; tab < int(kTabs.size()); ++tab) {
        Page& page = _pages[size_t(tab)];
        page.button = getUI()->find("root/" + kTabs[size_t(tab)].button);
        page.panel = getUI()->find("root/board/" + kTabs[size_t(tab)].panel);
        if (page.panel) page.list = page.panel->find<ScrollView>("list_user");
        onPressAlways("root/" + kTabs[size_t(tab)].button, [this, tab] { setTab(tab); });
        choose(tab, tab == _tab);
    }
    showWaiting();
    _callBackLoadlist = [this](int tab, auto&) {
        _pages[size_t(tab)].isWaiting = false;
        showWaiting();
        loadList(tab);
    };
    _callBackShow = [this] { setTab(_tab); };
    show();
    setAround({.banner = true});
}

void cDialogLeaderboard::onExit() {
    _callBackLoadlist = nullptr;
    cDialog::onExit();
}

void cDialogLeaderboard::choose(int tab, bool isChosen) {
    const Page& page = _pages[size_t(tab)];
    if (page.button) {
        cUtils::setBright(page.button, isChosen);
        showPart(page.button, "tab_sel", isChosen);
    }
    if (page.panel) page.panel->setVisible(isChosen);
    if (isChosen)
        setPartText(getUI(), "root/board/title", cText::getText(text_main, kTabs[size_t(tab)].title));
}

void cDialogLeaderboard::setTab(int tab) {
    choose(_tab, false);
    choose(_tab = tab, true);
    Page& page = _pages[size_t(tab)];
    if (!page.isAsked) {
        page.isAsked = page.isWaiting = true;
        (cSingleton<cHttpServer>::GetInstance()->*kTabs[size_t(tab)].ask)();
        loadList(tab);
    }
    showWaiting();
}

void cDialogLeaderboard::showWaiting() {
    const Page& page = _pages[size_t(_tab)];
    showPart(getUI(), "root/board/node_wait", page.isWaiting && page.list && page.list->children().empty());
}

// A list that shows something stays as it is: nobody loses his place in it.
void cDialogLeaderboard::loadList(int tab) {
    constexpr size_t kMost = 100;
    constexpr Size kRow{360, 70};
    ScrollView* list = _pages[size_t(tab)].list;
    if (!list || !list->children().empty()) return;
    auto& rows = boards().getLeaderBoardData(tab);
    const std::string ownId = player().getUserId();
    const int ownPlace = boards().getRank();
    for (int place = 1; place <= int(std::min(rows.size(), kMost)); ++place) {
        const cLeaderboardData& player = rows[size_t(place - 1)];
        bool isOwn =
            tab != cLeaderboard::RANKING && (ownPlace > 0 ? place == ownPlace : player.playerId == ownId);
        Node* row = layouts().createNodeWithURL("dialogs/leaderboard/leaderboard_user.csb");
        row->setSize(kRow);
        setPartPicture(row, "sprRank", format("dialogs/dialog/rank_%d.png", std::min(place, 4)));
        setPartText(row, "lblRank", std::to_string(place));
        setPartText(row, "lblName", cUserProfiler::shownName(player.playerName));
        setPartText(row, "lblScore", cUtils::ConvertDotNumber(player.score, "."));
        showPart(row, "bg_user", isOwn);
        if (isOwn) neededPart<Text>(row, "lblName")->setTextColor(colours::kGreen);
        list->addChild(row);
    }
    cGameUtils::rearrangeScrollviewHVCenter(list, 1, {});
}

// Saves that a full disk, another version or a copy from elsewhere has left with nonsense in them.
#include "game/battle/game_view.h"
#include "game/core/base64.h"
#include "game/core/data_base.h"
#include "game/core/utils.h"
#include "game/rules/campaign/stage.h"
#include "game/screens/pages.h"
#include "tests/game/game_run.h"

class DamagedSaves : public GameRun, public testing::WithParamInterface<const char*> {
protected:
    // Where the player can go from the lobby, and a battle.
    void lookAround() {
        for (const cLobbyPage& page : cLobbyPage::all()) {
            if (!page.isOpen() || page.place.isOnline || page.name == "endless") continue;
            page.open();
            wait(0.1);
            while (!cDialog::_dialogList.empty()) cDialog::_dialogList.back()->close();
        }
        auto* stage = make<cStage>();
        stage->load(1, 5, cStage::CAMPAIGN, 0);
        cSceneSystem::toBattle(stage);
        wait(7);
        EXPECT_TRUE(cGameView::_gameViewInstance && battle().isPlaying());
    }
    static std::string spoilt(const std::string& set, const std::string& nonsense) {
        std::string text;
        for (std::string_view entry : cUtils::cut(set, ";"))
            if (size_t end = entry.find(':'); end != entry.npos)
                text.append(entry.substr(0, end + 1)).append(nonsense).append(";");
        return text;
    }
};

TEST_P(DamagedSaves, StopNeitherTheLobbyNorABattle) {
    settings.setText("db_stage_level", "Stage_1:60;");
    launch();
    wait(5);
    lookAround();
    std::string copy = decodeBase64(cDataBase::getData()).value();
    std::vector<std::pair<std::string, std::string>> sets;
    for (std::string_view set : cUtils::cut(copy, "|"))
        sets.emplace_back(set.substr(0, set.find('^')), set.substr(set.find('^') + 1));
    constexpr size_t kGroups = 5;  // some at a time, since a start takes long
    for (size_t group = 0; group < kGroups; ++group) {
        cSceneSystem::restart();
        wait(0.1);
        for (size_t i = 0; i < sets.size(); ++i)
            settings.setText(sets[i].first,
                             i % kGroups == group ? spoilt(sets[i].second, GetParam()) : sets[i].second);
        cSceneSystem::restart();
        wait(5);
        lookAround();
    }
}
INSTANTIATE_TEST_SUITE_P(, DamagedSaves, testing::Values("-5", "99999999", "abc", "1,2,3", ""));

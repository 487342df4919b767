// The castle's page: what an upgrade costs and brings, and who stands on the walls.
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/castle/castle_obj.h"
#include "game/screens/castle/dialog_army_castle_info.h"
#include "game/screens/castle/dialog_castle.h"
#include "game/screens/goods/dialog_unlock_new_cat.h"
#include "game/screens/lobby/dialog_unlock_mode.h"
#include "tests/game/game_run.h"

class CastlePage : public GameRun {
protected:
    CastlePage() {
        reachLobby();
        cDataBase::getTable(db_stage_level)->setInt("Stage_1", 40);
        castle().increaseMaterial("wood", 5);
        for (const std::string& cat : armies()._listSpirit) armies().unlockArmy(cat, true);
        closeCats();
    }

    static cCastleObj& castle() { return *cSingleton<cCastleObj>::GetInstance(); }
    static void closeCats() {
        while (auto* news = cDialog::find<cDialogUnlockNewCat>()) news->close();
    }
    Node* open() {
        click(ui(), "bot_bar/btnCastle/bg");
        wait(1);
        return cDialog::find<cDialogCastle>()->getUI();
    }
    static std::string text(Node* page, const std::string& path) { return page->find<Text>(path)->text(); }
    static Node* card(Node* page, const std::string& cat) {
        return page->find("list_army/ScrollView")->child(cat);
    }
    static std::string walls() {
        std::string names;
        for (int slot = 0; slot < cCastleObj::kSlots; ++slot) names += castle().getArmySel(slot) + "|";
        return names;
    }
};

TEST_F(CastlePage, UpgradesForMaterialsAndCountsTheHealthUp) {
    Node* page = open();
    int before = castle().getHealth(), after = castle().getNextHealth();
    EXPECT_EQ(text(page, "dialog/material_0/lblEvovleMaterial"), "#00FF00#5/#FFFFFF#5");
    click(page, "dialog/btn_upgrade/btnCollect");
    EXPECT_EQ(castle().getCurLevel(), 1);
    EXPECT_EQ(castle().getMaterialNum("wood"), 0);
    EXPECT_EQ(text(page, "dialog/lblLevel"), "Lv. 2");
    wait(0.2);
    int counted = std::stoi(text(page, "dialog/ic_health/lblHealthMax"));
    EXPECT_GT(counted, before);
    EXPECT_LT(counted, after);
    wait(1);
    EXPECT_EQ(std::stoi(text(page, "dialog/ic_health/lblHealthMax")), after);
    EXPECT_EQ(text(page, "dialog/material_1/lblEvovleMaterial"), "#FF0000#0/#FFFFFF#2");
    click(page, "dialog/btn_upgrade/btnCollect");
    EXPECT_EQ(castle().getCurLevel(), 1);
}

TEST_F(CastlePage, AsksForNothingAtTheLastLevel) {
    cDataBase::getTable(db_castle)->setInt("LevelCastle",
                                           cDataJson::getJson(json_castle).at("materials_need").size());
    Node* page = open();
    EXPECT_FALSE(page->find("dialog/btn_upgrade")->isVisible());
    EXPECT_EQ(text(page, "dialog/material_3/lblEvovleMaterial"), "#00FF00#Max");
}

TEST_F(CastlePage, PlacesCatsInTheFirstFreeSlotElseInTheFirst) {
    cDataBase::getTable(db_castle)->setInt("LevelCastle", 4);              // opens two
    cDataBase::getTable(db_castle)->updateString("SLOT_ARMY_1", "Tiger");  // who is in the game no more
    Node* page = open();
    auto place = [&](const char* cat) {
        click(card(page, cat), "touch");
        click(card(page, cat), "root/bnl_card/btn_use");
    };
    place("CatRock");
    place("Trapper");
    EXPECT_EQ(walls(), "CatRock|Trapper||");
    place("CatSpirit");
    EXPECT_EQ(walls(), "CatSpirit|Trapper||");
    EXPECT_TRUE(card(page, "Trapper")->find("selected")->isVisible());
    EXPECT_FALSE(card(page, "CatRock")->find("selected")->isVisible());
    click(card(page, "Trapper"), "touch");
    EXPECT_FALSE(card(page, "Trapper")->find("root/bnl_card/btn_use")->isVisible());
    click(page, "dialog/root_0/slot_unlock/btnDelete");
    EXPECT_EQ(walls(), "|Trapper||");
    EXPECT_EQ(text(page, "dialog/root_0/slot_unlock/lblLevel"), "Empty");
    place("CatRock");
    EXPECT_EQ(walls(), "CatRock|Trapper||");
}

TEST_F(CastlePage, CelebratesAPlaceThatOpens) {
    cDataBase::getTable(db_castle)->setInt("LevelCastle", 3);
    castle().increaseMaterial("wood", 100);
    castle().increaseMaterial("stone", 100);
    castle().increaseMaterial("plank", 100);
    Node* page = open();
    EXPECT_TRUE(page->find("dialog/root_1/slot_lock")->isVisible());
    loudspeaker.log.clear();
    click(page, "dialog/btn_upgrade/btnCollect");
    EXPECT_FALSE(page->find("dialog/root_1/slot_lock")->isVisible());
    EXPECT_NE(loudspeaker.log.find("sounds/achievement.mp3"), std::string::npos);
    loudspeaker.log.clear();
    cDialog::find<cDialogCastle>()->close();
    open();
    EXPECT_EQ(loudspeaker.log.find("sounds/achievement.mp3"), std::string::npos);
}

TEST_F(CastlePage, WelcomesItsFirstCatOnce) {
    int stage = cSingleton<cUnlockFeature>::GetInstance()->getLevelUnlock(feature_castle);
    cDataBase::getTable(db_stage_level)->setInt("Stage_1", stage);
    EXPECT_TRUE(sLobby::getInstance()->checkTutorial());
    wait(3);
    for (int news = 0; news < 3 && cDialog::find<cDialogUnlockMode>(); ++news) {
        back();
        wait(1);
    }
    open();
    EXPECT_EQ(walls(), "CatRock|||");
    EXPECT_TRUE(cDialog::find<cDialogUnlockNewCat>());
    closeCats();
    castle().setArmy(0, "");
    cDialog::find<cDialogCastle>()->close();
    open();
    EXPECT_EQ(walls(), "|||");
    EXPECT_FALSE(cDialog::find<cDialogUnlockNewCat>());
}

TEST_F(CastlePage, LeadsFromOneCatToTheOthers) {
    Node* page = open();
    click(card(page, "Trapper"), "touch");
    click(card(page, "Trapper"), "root/bnl_card/btn_info");
    auto* info = cDialog::find<cDialogArmyCastleInfo>();
    auto name = [&] { return text(info->getUI(), "root/lblName"); };
    auto nameOf = [](size_t index) { return armies().getArmy(armies()._listSpirit[index])->getName(); };
    size_t last = armies()._listSpirit.size() - 1;
    EXPECT_EQ(name(), armies().getArmy("Trapper")->getName());
    for (size_t cat = 0; cat < last && name() != nameOf(last); ++cat) click(info->getUI(), "root/btnNext");
    ASSERT_EQ(name(), nameOf(last));
    click(info->getUI(), "root/btnNext");
    EXPECT_EQ(name(), nameOf(0));
    click(info->getUI(), "root/btnPrev");
    EXPECT_EQ(name(), nameOf(last));
}

TEST_F(CastlePage, ShowsSkillsOfCatsToComeAsLocked) {
    open();
    auto* info = cDialog::createDialog<cDialogArmyCastleInfo>();
    auto isLocked = [&](int skill) {
        return info->getUI()->find("root/tab_skill/skill" + std::to_string(skill) + "/lock")->isVisible();
    };
    cDataBase::getTable(db_army)->setInt("CatSpirit", 0);
    info->loadArmy("CatSpirit");
    EXPECT_TRUE(isLocked(1));
    info->loadArmy("Trapper");
    EXPECT_FALSE(isLocked(1));
    EXPECT_FALSE(isLocked(2));
    EXPECT_FALSE(info->getUI()->find("root/tab_attr/attributes/health/btnUpgrade")->isVisible());
}

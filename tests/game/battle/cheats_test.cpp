#include "engine/widgets/check_box.h"
#include "engine/widgets/scroll_view.h"
#include "game/battle/cheats/dialog_cheat.h"
#include "game/core/data_base.h"
#include "tests/game/battle/battle_run.h"

TEST_F(BattleRun, DevelopersPlaceAnyUnitWhereTheyTap) {
    cDialogCheat::show();
    wait(0.1);
    EXPECT_TRUE(cDialog::_dialogList.empty());
    auto* panel = dynamic_cast<cDialogCheat*>(Loop::scene()->children().back().get());
    ASSERT_TRUE(panel);
    Node* ui = panel->getUI();
    auto tapField = [this](Vec2 at) {
        drag(view().convertToWorldSpace(at), view().convertToWorldSpace(at));
        wait(0.1);
    };
    auto units = [](int team) {
        std::string names;
        for (auto& unit : view().getTeam(team).getListHero()) names += unit->getHeroID() + " ";
        return names;
    };
    auto pick = [ui](const char* list, int index) {
        click(ui->find<ScrollView>(list)->children()[size_t(index)], "root/bg");
    };
    tapField({300, 150});
    pick("root/list_army", 0);
    pick("root/list_army", 0);
    tapField({300, 150});
    EXPECT_EQ(units(0), "") << "nothing is selected";
    pick("root/list_army", 1);
    tapField({300, 150});
    EXPECT_EQ(units(0), "Archer ");
    ui->find<CheckBox>("root/cbTeam")->click();
    click(ui, "root/last_select/root/bg");
    tapField({400, 50});
    click(ui, "root/btnType");
    pick("root/list_enemy", 0);
    tapField({500, 100});
    EXPECT_EQ(units(1), "Archer Zombie ");
    EXPECT_EQ(cDataBase::getTable(db_misc)->getString("cheat_last_army"), "Zombie");
}

#include "engine/widgets/bars.h"
#include "game/rules/raid/raid_system.h"
#include "game/screens/raid/node_air_ship.h"
#include "tests/engine/parts.h"
#include "tests/game/rules/player.h"

TEST_F(Player, SeesTheAirShipFillALevelAndBeginTheNext) {
    table("raid", R"({"air_ship": [{}, {"exp": 4}, {"exp": 10}, {"exp": 20}], "missions": {}})");
    start();
    Node* page = addPart<Node>(Loop::scene(), "page");
    auto* reset = addPart<Text>(addPart<Node>(page, "root"), "lblReset");
    Node* panel = addPart<Node>(page, "ship");
    auto* level = addPart<Text>(addPart<Node>(panel, "bg_level"), "lblLevel");
    Node* exp = addPart<Node>(panel, "node_exp");
    auto* bar = addPart<LoadingBar>(exp, "pbProcess");
    auto* words = addPart<Text>(exp, "lblExp");
    auto* ship = make<cNodeAirShip>();
    panel->addComponent(ship);

    cAirShip rules;
    rules.addExp(2);
    ship->load();
    EXPECT_EQ(bar->percent(), 50) << "at once, the first time";
    rules.addExp(3);
    ship->load();
    EXPECT_EQ(level->text() + " " + words->text(), "2 1/10");
    float most = 0;
    for (int i = 0; i < 70; ++i) {
        Loop::tick();
        most = std::max(most, bar->percent());
    }
    EXPECT_GT(most, 95);
    EXPECT_EQ(bar->percent(), 10);
    EXPECT_FALSE(reset->text().empty());
}

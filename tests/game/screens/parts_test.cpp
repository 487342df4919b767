// Parts that any page may use.
#include "tests/engine/parts.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/screens/castle/exp_bar.h"
#include "game/screens/spare/switch_location.h"
#include "tests/engine/stage.h"

class LobbyParts : public Stage {
protected:
    int ended = 0;
};

TEST_F(LobbyParts, ExperienceFillsTheBarOnceForEachLevel) {
    struct Case {
        int level;
        float seconds;  // a half for each fill, and one at the end
    };
    for (auto [level, seconds] : {Case{3, 1.5f}, {4, 2}, {6, 3}}) {
        Node* node = add();
        auto* bar = addPart<LoadingBar>(node, "pbProcess");
        auto* exp = addPart<Text>(node, "lblExp");
        auto* number = addPart<Text>(node, "lblLevel");
        auto* part = make<cExpBar>();
        node->addComponent(part);
        part->setValue(3, level, 30, 100, 40, 50);
        ended = 0;
        part->_callBackEnd = [this] { ++ended; };
        EXPECT_EQ(exp->text(), "30%");
        ticks(int(seconds * 60) - 10);
        EXPECT_EQ(ended, 0) << level;
        EXPECT_EQ(bar->percent(), 80);
        EXPECT_EQ(exp->text(), "80%");
        EXPECT_EQ(number->text(), std::to_string(level));
        ticks(20);
        EXPECT_EQ(ended, 1) << level;
        EXPECT_FALSE(node->isVisible());
    }
}

TEST_F(LobbyParts, LocationsTurnUpToTheLastOne) {
    Node* node = add();
    auto* back = addPart<Widget>(node, "btnBack");
    auto* next = addPart<Widget>(node, "btnNext");
    Node* marks[] = {addPart<Node>(addPart<Node>(node, "ic_check_0"), "ic_check"),
                     addPart<Node>(addPart<Node>(node, "ic_check_1"), "ic_check")};
    auto* pager = make<cSwitchLocation>();
    std::string turned;
    pager->_callBackTurn = [&](int from, int to) {
        turned += std::to_string(from) + ">" + std::to_string(to) + " ";
    };
    node->addComponent(pager);
    EXPECT_FALSE(back->isEnabled());
    next->click();
    pager->nextLocation();
    EXPECT_FALSE(next->isEnabled());
    EXPECT_TRUE(back->isEnabled());
    EXPECT_TRUE(marks[1]->isVisible());
    EXPECT_FALSE(marks[0]->isVisible());
    back->click();
    EXPECT_EQ(turned, "0>1 1>0 ");
}

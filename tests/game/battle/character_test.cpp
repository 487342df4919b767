#include "game/ui/figures/character_obj.h"

#include "engine/widgets/sprite.h"
#include "game/rules/army/data_balance.h"
#include "tests/game/battle/battle_run.h"
#include "tests/game/game_run.h"
#include "tests/game/ui/given_layout.h"

struct Character : LayoutStage {
    Character() {
        given.files["cat.csb"] = R"(<layout>
            <node name="root"><sprite name="sword"/><sprite name="wound"/></node>
            <timeline frames="50"><range name="atk" from="0" to="10"/><range name="move" from="20" to="30"/>
            <range name="draw" from="40" to="45"/>
            <track path="root" property="position"><key at="0" value="0 0"/><key at="50" value="50 0"/></track>
            </timeline></layout>)";
        file.LoadData(R"({"anim_file": "cat.csb", "actions": {
            "attack": {"anim": "atk", "pre_anim": "draw", "sound": "hit", "frame_call_back": [4, 8]},
            "moving": {"anim": "move", "loop": true, "sound": "steps"},
            "die": {"anim": "atk", "end_anim": "move", "frame_call_back": 9}},
            "skin": {"sword": {"node": "root/sword", "url": "lv%d/sword.png"}},
            "skin_health": {"wound": {"node": "root/wound", "url": "wound_%d.png"}}})");
        rig = cCharacterObj::create(file);
        rig->addToParent(scene());
    }

    ulo::Json file;
    Loudspeaker loudspeaker;
    Replace<Audio> audio{loudspeaker};
    Weak<cCharacterObj> rig;
};

TEST_F(Character, EndsWhatItLacksInTheNextTick) {
    rig->playAction("dance", note("danced"));
    EXPECT_EQ(log, "") << "whoever asks is not yet ready for the answer";
    ticks(2);
    EXPECT_EQ(log, "danced ");
    rig->playAction("dance", note("too late"));
    rig->playAction("die", note("died"));
    ticks(15);
    EXPECT_EQ(log, "danced died ");
    rig->setIsEnable(false);
    rig->playAction("dance", note("never"));
    ticks(2);
    EXPECT_EQ(log, "danced died ");
}

TEST_F(Character, MayBeginTheSameActionAgainAtItsEnd) {
    rig->playAction("attack", [this] {
        log += "first ";
        rig->playAction("attack", note("second"));
    });
    ticks(45);
    EXPECT_EQ(log, "first second ");
}

TEST_F(Character, ShowsItsWalkOnlyOnceThatLasts) {
    auto shownFrame = [body = rig->getNodeSkin("root")] { return body->position().x; };
    rig->playAction("moving");
    EXPECT_EQ(shownFrame(), 20) << "there is nothing else to show yet";
    rig->playAction("die");
    EXPECT_EQ(shownFrame(), 0);
    ticks(11);
    rig->playAction("moving");
    ticks(1);
    EXPECT_EQ(shownFrame(), 10);
    ticks(1);
    EXPECT_EQ(shownFrame(), 21);
}

TEST_F(Character, KnowsTheFramesAtWhichThingsHappen) {
    EXPECT_EQ(rig->getAction("attack").getFrameCallBack(1), 8);
    EXPECT_EQ(rig->getAction("attack").getFrameCallBack(2), -1);
    EXPECT_EQ(rig->getAction("die").getFrameCallBack(0), 9);
    EXPECT_EQ(rig->getAction("dance").getFrameCallBack(0), -1);
    EXPECT_FLOAT_EQ(rig->getTimeAction("die"), 10 / 60.f);
    EXPECT_EQ(rig->getFrameEnd("moving"), 30);
    EXPECT_EQ(rig->getFrameEnd("dance"), -1);
}

TEST_F(Character, EndsItsLoopedSounds) {
    rig->playAction("moving");
    rig->playAction("attack");
    rig->playAction("moving");
    rig->owner()->removeFromParent();
    EXPECT_EQ(loudspeaker.log, "steps\nstop 0\nsteps\nstop 1\n");
}

TEST_F(Character, ShowsItsStarsAndItsWounds) {
    Node* sword = rig->getNodeSkin("root/sword");
    Node* wound = rig->getNodeSkin("root/wound");
    sword->setPicture("lv1/sword.png");
    for (auto [star, picture] : {std::pair{3, "lv3/sword.png"}, {7, "lv5/sword.png"}, {1, "lv1/sword.png"}}) {
        rig->loadSkinStar(star);
        EXPECT_EQ(sword->picture(), picture);
    }
    for (auto [percent, picture] :
         {std::pair{76, ""}, {75, "wound_1.png"}, {25, "wound_3.png"}, {90, "wound_0.png"}}) {
        rig->checkSkinHealth(percent);
        EXPECT_EQ(wound->picture(), picture);
    }
}

TEST_F(Character, ShowsOffForAsLongAsItIsThere) {
    rig->showOffCallFunc = [this](cCharacterObj* shown) { log += shown == rig ? "hit " : "?"; };
    rig->playAnimShowOff(0, 100);  // it cannot rest
    ticks(5);
    EXPECT_EQ(log, "");
    rig->playAnimShowOff(100, 0);
    ticks(35);
    EXPECT_EQ(log, "hit hit hit ");
}

using Figures = BattleRun;

TEST_F(Figures, ShowThatTheyAreHurt) {
    for (auto* list : {&armies()._listArmy, &armies()._listSpirit, &armies()._listEnemy}) {
        for (const std::string& id : *list) {
            cEyes* eyes = place(id, 0, {300, 150})->getAnim()->getEyes();
            eyes->playThenIdle("hurt");
            EXPECT_EQ(eyes->getCurAnimName(), "hurt") << id;
        }
    }
}

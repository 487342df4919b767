// Somebody in the lobby who touches only what a lesson's hand points at.
#pragma once

#include <optional>

#include "engine/draw/view.h"
#include "engine/widgets/text.h"
#include "game/lessons/text_desc.h"
#include "game/lessons/tutorial_hand.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/gear/user_gem.h"
#include "game/rules/goods/unit_content.h"
#include "game/screens/settings/dialog_setting.h"
#include "game/ui/lobby_lesson.h"
#include "tests/game/game_run.h"

constexpr Size kScreens[]{{800, 480}, {1067, 480}, {800, 600}};  // usual, wide, tall

// What a lesson says beside its hand.
inline std::string wordsIn(const Node& layer) {
    for (auto& part : layer.children())
        if (dynamic_cast<cTextDesc*>(part.get()) && part->isVisible())
            return part->children()[0]->find<Text>("root/lblContent")->text();
    return "";
}

class LessonRun : public GameRun {
protected:
    ~LessonRun() override { View::setFrameSize(kScreens[0]); }

    static cTutorialHand* hand() {
        for (auto& layer : Loop::scene()->children())
            if (auto* hand = dynamic_cast<cTutorialHand*>(layer->child("TUTORIAL_HAND"))) return hand;
        return nullptr;
    }

    // Where the hand lets a finger through, or nowhere.
    static std::optional<Vec2> wayThrough() {
        if (!hand()) return {};
        Vec2 point = hand()->child("TutorialHand")->worldPosition();
        bool isOnScreen = Rect({}, View::visibleSize()).contains(point);
        return isOnScreen && hand()->isInTouch(point) ? std::optional(point) : std::nullopt;
    }

    void follow(int taps = 100) {
        for (int second = 0; LobbyLesson::isInTutorial() && taps > 0; ++second) {
            ASSERT_LT(second, 30) << "the lesson does not end";
            wait(1);
            auto point = wayThrough();
            if (LobbyLesson::isCurrentTask(TASK_TOUCH_STOPPED)) point = Vec2{20, 20};  // or anywhere else
            if (!point) continue;
            drag(*point, *point);
            wait(0.1);
            --taps;
        }
    }

    void expectFreeTouches() {
        wait(3);
        for (int more = 0; more < 9 && (LobbyLesson::isInTutorial() || !cDialog::_dialogList.empty());
             ++more) {
            follow();  // one may lead to the next
            closeNews();
            wait(0.1);
        }
        if (sceneName() != "sLobby") return;  // the way to the campaign was one of them
        EXPECT_FALSE(LobbyLesson::isInTutorial());
        EXPECT_EQ(hand(), nullptr);
        ui()->setVisible(true);
        tap(ui()->find("btnSetting/bg"));
        wait(0.1);
        EXPECT_NE(cDialog::find<cDialogSetting>(), nullptr);
    }
};

// --- What some lessons wait for

inline cArmyData* firstCat() {
    return armies().getArmy("Swordsman");
}
inline void giveSkillCards() {
    cUnitContent("material_skill", firstCat()->getTalentNames()[0], 100).acquire();
    cUnitContent("money:gold:10000").acquire();
}
inline void giveGem() {
    cUserGem::addGem("ruby_1", 1);
}

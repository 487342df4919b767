// Which battle brings which lesson.
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/game_view.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/data_base.h"
#include "game/lessons/tutorial_control.h"
#include "game/lessons/tutorial_game_speed.h"
#include "game/lessons/tutorial_merge.h"
#include "game/lessons/tutorial_using_item.h"
#include "game/rules/campaign/stage.h"

using Tutorial = std::unique_ptr<cTutorialGP>;

// Special maps may deal other cards, or none.
static bool hasUsualHand(const cGameView& view) {
    const cMapConfig& map = view.getMapLoader().getMapConfig();
    return view.getHeroBarList() && map._buyCardMana && !map._rollerConveyor->exists() && map._armySize < 0 &&
           !view.getStage()->getQuestProgress();
}

template <class T>
static Tutorial ifMarked() {
    return cDataBase::getTable(db_misc)->getInt(T::MARK) == 1 ? std::make_unique<T>() : nullptr;
}

template <class T>
static Tutorial mergeLesson() {
    return T().isTrue() ? ifMarked<T>() : nullptr;
}

static Tutorial chooseTutorial(const cGameView& view) {
    const cStage& stage = *view.getStage();
    bool isFirstLocation = stage.getLocation() == 1;
    if (isFirstLocation && stage.getLevel() == 0)
        return hasUsualHand(view) ? std::make_unique<cTutorialControl>() : nullptr;
    if (isFirstLocation && stage.getLevel() == 1) return ifMarked<cTutorialGameSpeed>();
    if (stage.getModeGame() != cStage::CAMPAIGN) return nullptr;
    if (Tutorial lesson = mergeLesson<cTutorialMergeAxe>()) return lesson;
    if (Tutorial lesson = mergeLesson<cTutorialMergeSwordCaster>()) return lesson;
    if (Tutorial lesson = mergeLesson<cTutorialMergeSorcerer>()) return lesson;
    return cTutorialUsingItem::isDue(view) ? std::make_unique<cTutorialUsingItem>() : nullptr;
}

static const auto s_registered = cGameView::_chooseTutorial = chooseTutorial;

// The lesson that leads a new player through the lobby, for the pages that it passes. They report what was
// done; the lessons themselves, and all of this, are in game/lessons/lobby_lessons.cpp.
#pragma once

#include <string_view>

class Object;

// What pages report. The steps of a lesson wait for these numbers; what can't be meant at once shares one.
enum LobbyTask {
    TASK_WAY_TAKEN = 1,      // a tab, a place or a button that opens a page
    TASK_PAGE_SHOWN = 2,     // and there it is
    TASK_PAGE_USED = 3,      // for what it is there: a gift has been claimed, gear forged, a stage begun
    TASK_TOUCH_STOPPED = 4,  // by the lesson's own hand

    TASK_DAILY_GIFT_PRESSED = 2,
    TASK_DAILY_GIFTS_SHOWN = 1,
    TASK_CHEST_CLAIMED = 2,  // for gift points

    TASK_ARMY_SHOWN = 1,  // the team and all others
    TASK_CAT_CHOSEN = 2,
    TASK_CAT_SHOWN = 3,
    TASK_ATTRIBUTE_RAISED = 5,
    TASK_SKILL_CHOSEN = 5,
    TASK_SKILL_SHOWN = 6,
    TASK_SKILL_UPGRADED = 5,  // or refused
    TASK_CAT_EQUIPPED = 6,
    TASK_GEM_SLOT_OPENED = 7,
    TASK_GEM_TAKEN = 7,   // and the slots wait for it
    TASK_GEM_CHOSEN = 8,  // or set

    TASK_TRAINING_BEGUN = 5,
};

class LobbyLesson {
public:
    // If it is due, and says whether it was. Also true while another one has led the player into a page: it
    // goes on, and nothing else may come up.
    static bool start(std::string_view name);
    static void leave();  // the touches are the player's again

    static bool isInTutorial();
    static bool isCurrentTask(int task);  // it waits for that now
    static bool checkDoneTask(int task, Object* about = nullptr);
};

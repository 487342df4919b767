// The lesson that leads a new player through the lobby, for the pages that it passes. They report what was
// done; the lessons themselves, and all of this, are in game/lessons/lobby_lessons.cpp.
#pragma once

#include <string_view>

class Object;

// What pages report. The steps of a lesson wait for these.
enum LobbyTask {
    TASK_WAY_TAKEN = 1,  // a tab, a place or a button that opens a page
    TASK_PAGE_SHOWN,     // and there it is
    TASK_PAGE_USED,      // for what it is there: a gift has been claimed, gear forged, a stage begun
    TASK_TOUCH_STOPPED,  // by the lesson's own hand

    TASK_DAILY_GIFT_PRESSED,
    TASK_DAILY_GIFTS_SHOWN,
    TASK_CHEST_CLAIMED,  // for gift points

    TASK_CAT_CHOSEN,
    TASK_CAT_SHOWN,
    TASK_ATTRIBUTE_RAISED,
    TASK_SKILL_CHOSEN,
    TASK_SKILL_SHOWN,
    TASK_SKILL_UPGRADED,  // or refused
    TASK_CAT_EQUIPPED,
    TASK_GEM_SLOT_OPENED,
    TASK_GEM_TAKEN,   // and the slots wait for it
    TASK_GEM_CHOSEN,  // or set

    TASK_TRAINING_BEGUN,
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

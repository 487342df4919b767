/*
 * Leads a lesson through the tasks of its own task manager, sends it back by a branch, and checks
 * that finishing is logged exactly once.
 */
#include "game/ui/tutorial_gp.h"

#include <gtest/gtest.h>

#include "engine/services/bridge.h"
#include "tests/game/sdk.h"

TEST(Tutorial, WaitsForOneEventAfterTheOther) {
    enum { TAP, DRAG, HELP };
    Sdk sdk;
    Replace<Bridge> bridge{sdk};
    cTutorialGP lesson;
    EXPECT_TRUE(lesson.isDone()) << "it has not begun";
    EXPECT_FALSE(lesson.isCurrentTask(TAP));

    for (int event : {TAP, DRAG}) lesson.getTaskManager().addTask(event);
    lesson.getTaskManager().setTaskID(0);
    EXPECT_FALSE(lesson.checkDoneTask(DRAG));
    EXPECT_TRUE(lesson.checkDoneTask(TAP));
    EXPECT_TRUE(lesson.isCurrentTask(DRAG));

    // HELP is accepted although DRAG is awaited, and leads to task 0. Once the branches are
    // cleared, the same event is refused.
    lesson.addTaskBranch(HELP, 0);
    EXPECT_TRUE(lesson.checkDoneTask(HELP));
    EXPECT_TRUE(lesson.isCurrentTask(TAP)) << "from the beginning";
    lesson.clearTaskBranch();
    EXPECT_FALSE(lesson.checkDoneTask(HELP));

    EXPECT_EQ(sdk.count("logEvent(tutorial_complete, )"), 0);
    for (int event : {TAP, DRAG}) lesson.checkDoneTask(event);
    EXPECT_TRUE(lesson.isDone());
    EXPECT_EQ(sdk.count("logEvent(tutorial_complete, )"), 1);
}

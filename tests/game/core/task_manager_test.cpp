/*
 * Steps a cTaskManager through tasks that each wait for an event id. The fixture's callbacks
 * append to one shared story, "+" at a start and "-" at an end, so a test can compare their exact
 * order. Tasks are added first, setTaskID starts one, and checkDoneTask then reports events.
 */
#include "game/core/task_manager.h"

#include <gtest/gtest.h>

class Tasks : public testing::Test {
protected:
    // Waits for event 10 + its own place, and writes down what happens to it.
    void add(int count) {
        for (int i = 0; i < count; ++i) {
            auto note = [this, i](char what) {
                return [this, i, what](Object*) { story += std::to_string(i) + what; };
            };
            tasks.addTask(10 + i, note('+'), note('-'));
        }
    }

    std::string story;
    cTaskManager tasks;
};

TEST_F(Tasks, WaitForTheirEventsInOrder) {
    add(2);
    EXPECT_TRUE(tasks.isDone());
    EXPECT_FALSE(tasks.checkDoneTask(10)) << "not started";
    tasks.setTaskID(0);
    EXPECT_FALSE(tasks.checkDoneTask(11));
    EXPECT_TRUE(tasks.checkDoneTask(10));
    EXPECT_EQ(tasks.getCurTask()->id, 11);
    EXPECT_TRUE(tasks.checkDoneTask(11));
    EXPECT_FALSE(tasks.checkDoneTask(11));
    EXPECT_TRUE(tasks.isDone());
    EXPECT_EQ(story, "0+0-1+1-");
}

TEST_F(Tasks, GoOnBehindAJump) {
    // The end callback jumps to index 2, which writes "1+", and the manager still moves one
    // further, to "2+". setEndTask then starts the last task again.
    tasks.addTask(1, {}, [this](Object*) { tasks.setTaskID(2); });
    add(3);
    tasks.setTaskID(0);
    tasks.checkDoneTask(1);
    EXPECT_EQ(story, "1+2+");
    tasks.setEndTask();
    EXPECT_EQ(story, "1+2+2+");
}

TEST_F(Tasks, MayReplaceThemselvesFromTheirOwnCallbacks) {
    // The long captured text is read after reset, so the running callback must outlive the list it
    // came from.
    tasks.addTask(1, {}, [this, text = std::string(100, 'x')](Object*) {
        tasks.reset();
        add(2);
        tasks.setTaskID(0);
        EXPECT_EQ(text.size(), 100u);
    });
    tasks.setTaskID(0);
    EXPECT_TRUE(tasks.checkDoneTask(1));
    EXPECT_EQ(story, "0+") << "the first of the new steps is not skipped";
    EXPECT_EQ(tasks.getCurTask()->id, 10);

    auto mortal = std::make_unique<cTaskManager>();
    // Here the callback destroys its own manager, and checkDoneTask must still return true.
    mortal->addTask(1, {}, [&mortal](Object*) { mortal.reset(); });
    mortal->setTaskID(0);
    EXPECT_TRUE(mortal->checkDoneTask(1));
}

TEST_F(Tasks, HandTheirObjectToTheCallbacks) {
    class Thing : public Object {};
    auto own = makeRef<Thing>(), given = makeRef<Thing>();
    std::vector<Object*> got;
    auto take = [&got](Object* object) { got.push_back(object); };
    for (int i = 0; i < 2; ++i) tasks.addTask(i, take, take, own);
    tasks.setTaskID(0);
    tasks.checkDoneTask(0, given);
    tasks.checkDoneTask(1);
    // An object given to checkDoneTask replaces the task's own for that end callback only.
    EXPECT_EQ(got, (std::vector<Object*>{own, given, own, own}));
}

TEST_F(Tasks, ClearedKeepTheirPlace) {
    add(2);
    tasks.setTaskID(1);
    // Place 1 survives clearTask, so the second new task is current; reset forgets it.
    tasks.clearTask();
    EXPECT_TRUE(tasks.isDone());
    add(2);
    EXPECT_EQ(tasks.getCurTask()->id, 11);
    tasks.reset();
    add(2);
    EXPECT_TRUE(tasks.isDone());
}

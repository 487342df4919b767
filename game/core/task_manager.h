// A guided sequence: each step waits for one event, and the game reports events by id.
#pragma once

#include <deque>
#include <functional>
#include <memory>

#include "engine/base/object.h"

struct cTask {
    using Callback = std::function<void(Object*)>;

    int id = 0;        // the event that completes the step
    Callback onStart;  // the step has become the current one
    Callback onDone;
    Ref<Object> obj;  // handed to the callbacks
};

class cTaskManager {
public:
    // All return the position of the new step.
    int addTask(int id, cTask::Callback onStart = {}, cTask::Callback onDone = {}, Object* obj = nullptr);
    int addTask(int id, cTask::Callback onStart, Object* obj);

    void setTaskID(int index);  // enters that step
    void setEndTask();          // enters the last step
    void leave();               // no step follows

    // Completes the current step if it waits for this event, and enters the next one. Callbacks may jump, and
    // may reset or destroy the manager.
    bool checkDoneTask(int id, Object* obj = nullptr);

    bool isDone() const;  // also before the first step has been entered
    cTask* getCurTask() const;

    void reset();      // no steps, not started
    void clearTask();  // no steps, but the position stays: follow it with setTaskID

private:
    using Tasks = std::deque<cTask>;

    std::shared_ptr<Tasks> _tasks = std::make_shared<Tasks>();
    int _index = -1;
};

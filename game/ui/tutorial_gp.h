// Base of every lesson that the game gives while it is played. Its steps wait for what the game reports, by
// number. The lessons themselves are in game/lessons; whoever runs one only knows this.
#pragma once

#include <vector>

#include "game/core/task_manager.h"

class Node;

class cTutorialGP {
public:
    virtual ~cTutorialGP() = default;

    // --- Who begins a lesson calls these, in this order.
    virtual void addDialogComponent(Node* /*screen*/) {}  // what points and explains
    virtual void addTask() {}                             // its steps; the first one begins
    virtual void init() {}                                // forbids what would disturb it
    virtual void leave() {}                               // its screen goes on without it

    bool checkDoneTask(int event, Object* about = nullptr);  // has the lesson waited for that?
    bool isDone() const { return _steps.isDone(); }          // also before its first step
    bool isCurrentTask(int event) const;                     // it waits for that now

    // An event that no step waits for may lead to another step.
    void addTaskBranch(int event, int step) { _branches.push_back({event, step}); }
    void clearTaskBranch() { _branches.clear(); }

    cTaskManager& getTaskManager() { return _steps; }

private:
    struct cTutorialBranch {
        int event, step;
    };
    std::vector<cTutorialBranch> _branches;
    cTaskManager _steps;
};

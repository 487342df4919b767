#include "game/core/task_manager.h"

// Takes copies, since the callback may remove its own step.
static void run(cTask::Callback callback, Ref<Object> object) {
    if (callback) callback(object);
}

int cTaskManager::addTask(int id, cTask::Callback onStart, cTask::Callback onDone, Object* obj) {
    _tasks->push_back({id, std::move(onStart), std::move(onDone), obj});
    return int(_tasks->size()) - 1;
}

int cTaskManager::addTask(int id, cTask::Callback onStart, Object* obj) {
    return addTask(id, std::move(onStart), {}, obj);
}

void cTaskManager::setTaskID(int index) {
    _index = index;
    if (cTask* task = getCurTask()) run(task->onStart, task->obj);
}

void cTaskManager::setEndTask() {
    setTaskID(int(_tasks->size()) - 1);
}

void cTaskManager::leave() {
    _index = int(_tasks->size());
}

bool cTaskManager::checkDoneTask(int id, Object* obj) {
    cTask* task = getCurTask();
    if (!task || task->id != id) return false;
    std::weak_ptr<Tasks> tasks = _tasks;
    run(task->onDone, obj ? obj : task->obj.get());
    if (tasks.expired()) return true;  // other steps are in their place now, or none
    setTaskID(_index + 1);
    return true;
}

bool cTaskManager::isDone() const {
    return !getCurTask();
}

cTask* cTaskManager::getCurTask() const {
    return _index >= 0 && _index < int(_tasks->size()) ? &(*_tasks)[size_t(_index)] : nullptr;
}

void cTaskManager::reset() {
    clearTask();
    _index = -1;
}

void cTaskManager::clearTask() {
    _tasks = std::make_shared<Tasks>();
}

#include "game/ui/tutorial_gp.h"

#include <algorithm>

#include "game/services/qmx_sdk.h"

bool cTutorialGP::checkDoneTask(int event, Object* about) {
    bool isAwaited = _steps.checkDoneTask(event, about);
    if (!isAwaited) {
        auto leads = [event](const cTutorialBranch& branch) { return branch.event == event; };
        auto branch = std::find_if(_branches.begin(), _branches.end(), leads);
        if (branch != _branches.end()) {
            _steps.setTaskID(branch->step);
            return true;
        }
    }
    if (isDone()) qmxSDKv2::logEvent("tutorial_complete");
    return isAwaited;
}

bool cTutorialGP::isCurrentTask(int event) const {
    const cTask* step = isDone() ? nullptr : _steps.getCurTask();
    return step && step->id == event;
}

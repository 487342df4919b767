// Callbacks at set times after the start of a named timeline.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/scene/node.h"

struct cFrameObj {
    float time = 0;  // seconds after the start
    std::function<void()> callback;
    bool fired = false;
};

class cFrameCallBack : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cFrameCallBack";

    cFrameCallBack() { setName(COMPONENT_NAME); }

    void addCallBack(const std::string& name, cFrameObj frame) { _timelines[name].frames.push_back(frame); }
    void start(const std::string& name);  // also anew

    void onEnter() override { owner()->setUpdating(true); }
    void update(float seconds) override;

private:
    struct cFrameObjs {
        bool active = false;
        float elapsed = 0;
        std::vector<cFrameObj> frames;
    };
    std::map<std::string, cFrameObjs> _timelines;
};

#include "game/ui/spare/frame_call_back.h"

void cFrameCallBack::start(const std::string& name) {
    auto& timeline = _timelines[name];
    timeline.active = true;
    timeline.elapsed = 0;
    for (auto& frame : timeline.frames) frame.fired = false;
}

void cFrameCallBack::update(float seconds) {
    for (auto& [name, timeline] : _timelines) {
        if (!timeline.active) continue;
        for (size_t i = 0; i < timeline.frames.size(); ++i) {  // a callback may add more
            auto& frame = timeline.frames[i];
            if (frame.time > timeline.elapsed || std::exchange(frame.fired, true)) continue;
            if (auto callback = frame.callback) callback();
        }
        timeline.elapsed += seconds;
    }
}

#include "game/screens/gifts/light_bulbs.h"

#include <array>

#include "engine/base/text.h"
#include "game/ui/layout_parts.h"

static constexpr std::array img_bulbs_init{
    "bulbs_1", "bulbs_2", "bulbs_4", "bulbs_5", "bulbs_3", "bulbs_2",
    "bulbs_4", "bulbs_3", "bulbs_2", "bulbs_5", "bulbs_4", "bulbs_3",
};

static void setColor(const cNodeAction& bulb, const char* color) {
    setPartPicture(bulb.owner(), "bulbs", format("game_play/ui_purr/effect/%s.png", color));
    setPartPicture(bulb.owner(), "bulbs_0", format("game_play/ui_purr/effect/%s_2.png", color));
}

void cLightBulbs::onAdd() {
    for (size_t i = 1; i <= img_bulbs_init.size(); ++i) {
        Node* place = owner()->find(format("bulbs_%d", int(i)));
        if (!place) continue;
        _bulbs.emplace_back(cNodeAction::create("nodes/light_bulbs_1.csb"));
        place->addComponent(_bulbs.back());
    }
}

void cLightBulbs::setColorInit() {
    for (size_t i = 0; i < _bulbs.size(); ++i) setColor(*_bulbs[i], img_bulbs_init[i]);
}

void cLightBulbs::playIdle() {
    setColorInit();
    for (auto& bulb : _bulbs) bulb->stop(0);
}

// Each is a step behind the one before.
void cLightBulbs::playRotate() {
    constexpr const char* kRun = "high_light";
    int count = int(_bulbs.size());
    for (int i = 0; i < count; ++i) {
        cNodeAction& bulb = *_bulbs[size_t(i)];
        int from = bulb.getStartFrame(kRun), to = bulb.getEndFrame(kRun);
        bulb.timeline()->playFrames(from, to, to - (to - from) * i / count, true);
    }
}

void cLightBulbs::playNormal(int index) {
    playAll(index, "high_light_2");
}

void cLightBulbs::playBigWin(int index) {
    playAll(index, "high_light_3");
}

void cLightBulbs::playAll(int index, const std::string& animation) {
    for (auto& bulb : _bulbs) {
        setColor(*bulb, img_bulbs_init[size_t(index)]);
        bulb->playActionLoop(animation);
    }
}

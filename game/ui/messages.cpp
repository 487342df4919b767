#include "game/ui/messages.h"

#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/ui/effect_spam_text.h"
#include "game/ui/resources_ex.h"

static constexpr int kAboveAll = 999999;

void cGameUtils::showSpamText(const std::string& text, Color color) {
    constexpr const char* kName = "EffectSpamText";
    constexpr Vec2 kWay{0, 70};
    Node* scene = Loop::scene();
    if (!scene) return;
    auto* messages = dynamic_cast<cEffectSpamText*>(scene->child(kName));
    if (!messages) {
        messages = make<cEffectSpamText>();
        messages->setName(kName);
        scene->addChild(messages, kAboveAll);
    }
    Vec2 center = cUtils::getCenterPos();
    messages->showMessage(text, color, center - kWay, center + kWay, 2, 27);
}

void cGameUtils::showWarning(const std::string& text, Color color) {
    constexpr const char* kName = "WarningEffect";
    Node* scene = Loop::scene();
    if (!scene) return;
    Node* banner = scene->child(kName);
    if (!banner) {
        banner = layouts().createWithURL("game_play/warning_army_die.csb")->owner();
        banner->setName(kName);
        banner->setPosition(cUtils::getCenterPos());
        banner->setScale(0.75f);
        scene->addChild(banner, kAboveAll);
    }
    banner->component<cNodeAction>(cNodeAction::COMPONENT_NAME)->setAutoHide(0);
    if (auto* label = banner->find<Text>("root/lblDesc")) {
        label->setText(text);
        label->setTextColor(color);
        label->setOverflow(Text::Overflow::Shrink);
    }
}

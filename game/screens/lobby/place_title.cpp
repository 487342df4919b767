#include "game/screens/lobby/place_title.h"

#include "engine/widgets/text.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

// The pill is as wide as its words.
static void fitPill(Node* title, float words) {
    constexpr float kMargin = 24;
    float width = words + kMargin;
    if (Node* pill = title->find("pill")) pill->setSize({width, pill->size().height});
    if (Node* lock = title->find("ic_lock")) lock->setX(-width / 2);
    if (Node* badge = title->find("notify")) badge->setX(width / 2);
}

void setTitle(Node* title, const std::string& words, Color color) {
    auto* label = title->find<Text>("lblName");
    if (!label) return;
    label->stopAllActions();
    label->setText(words);
    label->setTextColor(color);
    fitPill(title, label->textSize().width);
}

void countTitle(Node* title, int seconds, std::function<void()> then) {
    auto* label = title->find<Text>("lblName");
    if (!label) return;
    setTitle(title, "00:00:00");
    cGameUtils::runEffectTimeLeft2(label, seconds, std::move(then));
}

void showBadge(Node* badge, int count, Mark mark) {
    if (!badge) return;
    badge->setVisible(mark != Mark::None || count > 0);
    if (!badge->isVisible()) return;
    cNodeAction::playEffect(badge, "nodes/notify.csb", "idle");
    showPart(badge, "ic_noti_new", mark == Mark::Due);
    showPart(badge, "star", mark == Mark::New);
    if (Node* number = showPart(badge, "notify", mark == Mark::None))
        setPartText(number, "lblNumNotify", std::to_string(count));
}

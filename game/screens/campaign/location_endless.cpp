#include "game/screens/campaign/location_endless.h"

#include <algorithm>

#include "engine/base/chance.h"
#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/event_names.h"
#include "game/rules/campaign/wave_gold_endless.h"
#include "game/screens/campaign/zombie_move_around.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

static cWaveGoldEndless& waiting() {
    return *cSingleton<cWaveGoldEndless>::GetInstance();
}

void cLocationEndless::onAdd() {
    _gold = owner()->find("gold_endless");
    if (!_gold) return;
    _lblCur = _gold->find<Text>("lblCur");
    _lblTime = _gold->find<Text>("lblTimeRefesh");
    checkGoldZombies();
    addZombies();
    owner()->listen(event_zombies_taken, [this](const Event&) {
        checkGoldZombies();
        addZombies();
    });
}

void cLocationEndless::checkGoldZombies() {
    if (!_lblCur || !_lblTime) return;
    waiting().checkZombies();
    int most = waiting().getMaxZombies();
    _gold->setVisible(most > 0);
    if (most == 0) return;
    _lblCur->setText(format("%d/%d", waiting().getCurZombiesAvail(), most));
    showTimeLeft();
}

void cLocationEndless::showTimeLeft() {
    bool isWaiting = waiting().getTimeLeftRefesh() > 0;
    _lblCur->setY(isWaiting ? 11 : 0);
    _lblTime->stopAllActions();
    _lblTime->setVisible(isWaiting);
    showPart(_gold, "iconTimeRefesh", isWaiting);
    if (!isWaiting) return;
    Countdown::run(_lblTime, [] { return waiting().getTimeLeftRefesh(); }, [this] { checkGoldZombies(); });
}

// --- Figures that stroll around the tower

namespace {
struct Stroller {
    const char *layout, *walk;
    float scale;
};
}
constexpr Stroller kStrollers[]{
    {"armies/zombie_gold.csb", "move", 0.13f},
    {"armies/zombie_walker.csb", "move", 0.13f},
    {"armies/zombie_balloon.csb", "fly", 0.13f},
};

static constexpr size_t kAreas = std::size(kStrollers);

static void addStroller(Node* area, const Stroller& kind) {
    auto* figure = layouts().createWithURL(kind.layout);
    figure->setScale(kind.scale);
    figure->addToParent(area);
    figure->owner()->addComponent(make<cZombieMoveAround>(area->size(), kind.walk));
}

// One for each begun tenth of those who fit in.
void cLocationEndless::addZombies() {
    constexpr int kMost = 5;
    auto areaOf = [this](size_t kind) { return owner()->find(format("rect_move_%d", int(kind))); };
    for (size_t kind = 0; kind < kAreas; ++kind)
        if (Node* area = areaOf(kind)) area->removeAllChildren();
    int most = waiting().getMaxZombies();
    int tenths = most > 0 ? (waiting().getCurZombiesAvail() * 100 / most + 9) / 10 : 0;
    for (int i = std::min(tenths, kMost); i > 0; --i) {
        size_t kind = Chance::next() % kAreas;
        if (Node* area = areaOf(kind)) addStroller(area, kStrollers[kind]);
    }
}

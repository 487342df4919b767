#include "game/screens/castle/army_training_anim.h"

#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "game/core/event_names.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/castle/training.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/lobby/place_title.h"
#include "game/ui/figures/character_obj.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

static const cTraining& training() {
    return *player().getTraining();
}

// --- What they practise on

static void hitDummy(cNodeAction& dummy, std::string_view) {
    dummy.playActionNoLoop("get_hit_1");
}

// It holds so many arrows; then they are pulled out.
static void hitTarget(cNodeAction& target, std::string_view) {
    constexpr int kArrows = 3;
    int arrows = target.getTagId() + 1;
    target.setTagId(arrows % kArrows);
    target.playActionNoLoop(format("get_hit_%d", arrows), [&target, arrows] {
        if (arrows == kArrows) target.playActionNoLoop("hide");
    });
}

static void hitStone(cNodeAction& stone, std::string_view army) {
    constexpr std::array<std::string_view, 4> kMagic{"Healer", "Sorcerer", "Mage", "Shaman"};
    auto found = std::find(kMagic.begin(), kMagic.end(), army);
    stone.playActionNoLoop(format("get_hit_%d", found == kMagic.end() ? 1 : int(found - kMagic.begin()) + 1));
}

namespace {
struct Drill {
    const char *place, *dummy, *dummyLayout;
    int dummies;         // that are in use
    int attacks, rests;  // of 100 movements
    void (*hit)(cNodeAction& dummy, std::string_view army);
};
}
enum { MELEE, RANGE, MAGE };
constexpr std::array kDrills{
    Drill{"melee_%d", "traning_melee_%d", "scenes/lobby/location/training_melee.csb", 2, 40, 40, &hitDummy},
    Drill{"range_%d", "training_range_%d", "scenes/lobby/location/training_range.csb", 1, 25, 70, &hitTarget},
    Drill{"mage_%d", "training_mage_%d", "scenes/lobby/location/training_mage.csb", 1, 20, 70, &hitStone},
};
constexpr int kPlaces = 2;  // of each drill

// By its own name, or else its class.
static int drillOf(const cArmyData& army) {
    constexpr std::array<std::pair<std::string_view, int>, 6> kRows{{{"Sniper", MELEE},
                                                                     {"fighter", MELEE},
                                                                     {"fi_cleric", MELEE},
                                                                     {"fi_ranger", MELEE},
                                                                     {"cleric", MAGE},
                                                                     {"ra_cleric", MAGE}}};
    for (auto [name, drill] : kRows)
        if (name == army.getId() || name == army.getClassType()) return drill;
    return RANGE;
}

static Node* addCat(Node* ground, const cArmyData& army, const Drill& drill, int index) {
    Node* place = ground->find(format(drill.place, index));
    if (!place) return nullptr;
    cCharacterObj* cat = army.getRenderObj("");
    cat->loadSkinStar(5);
    Node* dummy = ground->child(format(drill.dummy, index % drill.dummies));
    Weak<cNodeAction> target = dummy ? dummy->component<cNodeAction>(cNodeAction::COMPONENT_NAME) : nullptr;
    cat->showOffCallFunc = [target, &drill, id = army.getId()](cCharacterObj*) {
        if (target) drill.hit(*target, id);
    };
    cat->playAnimShowOff(drill.attacks, drill.rests);
    cat->addToParent(place);
    return place;
}

static void addReadyBubble(Node* place) {
    auto* bubble = layouts().createWithURL("nodes/notify_finish.csb");
    bubble->setScale(1.8f);
    bubble->setPositionY(130);
    bubble->addToParent(place);
    bubble->playActionContinue("show", "idle");
}

// --- The ground

static int countReady() {
    int ready = 0;
    for (int slot = 0; slot < cTraining::kSlots; ++slot)
        ready += !training().getArmyIdTrain(slot).empty() && training().isTrainingFinish(slot);
    return ready;
}

void cArmyTrainingAnim::onAdd() {
    for (const Drill& drill : kDrills)
        for (int i = 0; i < kPlaces; ++i)
            if (Node* dummy = owner()->child(format(drill.dummy, i)))
                dummy->addComponent(cNodeAction::create(drill.dummyLayout));
    cNodeAction::playEffect(owner()->find("smoke"), "scenes/lobby/location/smoke_0.csb", "show");
    if (Node* light = owner()->find("effect")) light->addComponent(cNodeAction::create("nodes/training.csb"));
    owner()->listen(event_training_changed, [this](const Event&) { refesh(); });
    refesh();
}

void cArmyTrainingAnim::refesh() {
    for (const Drill& drill : kDrills)
        for (int i = 0; i < kPlaces; ++i)
            if (Node* place = owner()->find(format(drill.place, i))) place->removeAllChildren();

    int cats = 0, taken[kDrills.size()] = {};
    for (int slot = 0; slot < cTraining::kSlots; ++slot) {
        const cArmyData* army = armies().getArmy(training().getArmyIdTrain(slot));
        if (!army) continue;
        ++cats;
        int drill = drillOf(*army);
        Node* place = addCat(owner(), *army, kDrills[size_t(drill)], taken[drill]++);
        if (place && training().isTrainingFinish(slot)) addReadyBubble(place);
    }
    _ready = countReady();
    if (Node* light = showPart(owner(), "effect", cats > 0))
        light->component<cNodeAction>(cNodeAction::COMPONENT_NAME)->playActionContinue("show", "idle");
    bool isOpen = cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_barrack);
    bool isDue = isOpen && (_ready > 0 || cats == 0);
    showBadge(owner()->find("title/notify"), 0, isDue ? Mark::Due : Mark::None);
    watch();
}

void cArmyTrainingAnim::watch() {
    owner()->after(1, "looks who is ready", [this] { countReady() == _ready ? watch() : refesh(); });
}

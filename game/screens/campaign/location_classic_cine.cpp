#include "game/screens/campaign/location_classic_cine.h"

#include <array>

#include "game/ui/resources_ex.h"

static constexpr float kSize = 0.13f;
static constexpr std::array<Vec2, 4> kTargets{{{63, -52}, {0, -68}, {48, -59}, {24, -64}}};

void cLocationClassicCine::onAdd() {
    if (Node* walkers = owner()->find("zombies_moving"))
        for (auto& spot : walkers->children()) addActor(spot, "armies/zombie_walker.csb");
    if (Node* spot = owner()->find("zombie_miner")) addActor(spot, "armies/zombie_digger.csb");
    if (Node* volley = owner()->find("arrow")) {
        _arrows = cNodeAction::create("scenes/lobby/arrow_castle.csb");
        volley->addComponent(_arrows);
    }
    playActions();
}

void cLocationClassicCine::addActor(Node* spot, const char* figure) {
    if (_actors.size() == kTargets.size()) return;
    auto* anim = layouts().createWithURL(figure);
    anim->setScaleX(-kSize);  // they come from the right
    anim->setScaleY(kSize);
    anim->addToParent(spot);
    _actors.push_back({anim, spot, spot->position()});
}

void cLocationClassicCine::playActions() {
    constexpr float kVolley = 9, kRest = 7;  // seconds
    for (size_t i = 0; i < _actors.size(); ++i) march(i);
    if (_arrows) _arrows->setVisible(false);
    owner()->run(act::sequence({act::delay(kVolley), act::call([this] { shoot(); }), act::delay(kRest),
                                act::call([this] { playActions(); })}));
}

void cLocationClassicCine::march(size_t index) {
    auto& [anim, spot, home] = _actors[index];
    auto play = [anim = anim.get()](const char* name) {
        return act::call([=] { anim->playActionLoop(name); });
    };
    spot->setPosition(home);
    spot->setVisible(false);
    spot->run(act::sequence({act::delay(0.5f * float(index)), act::show(),
                             act::call([anim = anim.get()] { anim->playActionContinue("appear", "idle"); }),
                             act::delay(3), play("move"), act::moveTo(3, kTargets[index]), play("atk")}));
}

void cLocationClassicCine::shoot() {
    constexpr int kHit = 39;  // frame
    if (!_arrows) return;
    _arrows->setVisible(true);
    _arrows->setAutoHideAnim("show");
    _arrows->addFrameEndCallFunc(kHit, "atk", [this] {
        for (auto& [anim, spot, home] : _actors)
            anim->playActionNoLoop("die", [spot = spot.get()] { spot->setVisible(false); });
    });
}

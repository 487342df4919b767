// The sparks behind a reward, by its rarity. Each effect is made when it is first shown, and kept.
#pragma once

#include <array>

#include "engine/scene/node.h"

class cParticleList : public Node {
public:
    static constexpr std::array PARTICLES_URL{
        "particle/particle_gold_1.plist",
        "particle/particle_gift_rare.plist",
        "particle/particle_gift_epic.plist",
        "particle/particle_gift_epic_2.plist",
    };

    void hideAll();
    void showParticle(int index);  // of PARTICLES_URL
    void playParticleRarity(int rarity);
};

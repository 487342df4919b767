#include "game/screens/goods/particle_list.h"

#include "engine/base/text.h"
#include "engine/widgets/particles.h"
#include "game/core/utils.h"

void cParticleList::hideAll() {
    cUtils::setVisibleAll(this, false);
}

void cParticleList::showParticle(int index) {
    if (index < 0 || index >= int(PARTICLES_URL.size())) return;
    std::string name = format("particle_name_%d", index);
    if (Node* present = child(name)) return present->setVisible(true);
    auto* particles = make<Particles>(PARTICLES_URL[size_t(index)]);
    if (!particles) return;
    particles->setName(name);
    particles->setPosition(position());
    particles->setSpace(Particles::Space::Relative);
    particles->start();
    addChild(particles);
}

void cParticleList::playParticleRarity(int rarity) {
    if (rarity == 3) {
        showParticle(2);
        showParticle(3);
    } else {
        showParticle(rarity == 2 ? 1 : 0);
    }
}

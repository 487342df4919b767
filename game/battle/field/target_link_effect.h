// The line from a unit that the player holds to where it is sent: onto the ground, to an enemy, or to a
// friend whom it merges with.
#pragma once

#include <vector>

#include "engine/scene/node.h"

class cHero;
class cNodeAction;
class cPathNode;

class cTargetLinkEffect : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cTargetLinkEffect";

    static cTargetLinkEffect* create();  // with its layout, which is its owner
    cTargetLinkEffect() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void setTarget(cHero* held);              // null lets go
    void onTouchMove(Vec2 point, Vec2 goal);  // where the held one would go
    void onUpdate();
    cHero* getHeroLink() const { return _heroLink; }
    void setIsEnemyLink(bool enable) { _isEnemyLink = enable; }

private:
    cHero* findPartner(Vec2 point) const;
    cHero* findEnemy(Vec2 point) const;
    void setLink(cHero* unit);
    void updateLinkRender();
    void checkMergeAvail();

    Weak<cHero> _held, _heroLink;
    Weak<cNodeAction> _finger;
    std::vector<Weak<cPathNode>> _paths;
    Vec2 _posTouch, _goal;
    bool _isEnemyLink = true;
};

// A spell on the battlefield: its pictures play, and at their moment it reaches everybody in its area. It
// removes itself after them.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/node.h"
#include "game/core/json.h"
#include "game/ui/range_aoe.h"

class cHero;
class cNodeAction;

class cItemEffect : public Node {
public:
    // Null for an item that does nothing on the field.
    static cItemEffect* create(const std::string& itemId, const ulo::Json& attr, int level, int team);
    // The enemy that the player touches there. Null also for spells that aren't for enemies around a point.
    static const cHero* findMeant(const std::string& itemId, Vec2 point);

    void startPos(Vec2 point);
    Vec2 chooseTarget() const;  // as the arena's opponent
    void update(float dt) override;
    void setSpeedUp(float factor);  // of its pictures; 0 in a pause

    float value(const char* attr) const;  // at the spell's level

private:
    struct Kind;
    static const Kind kKinds[];
    static const Kind* findKind(const std::string& itemId);
    void strike();

    const Kind* _kind = nullptr;
    const ulo::Json* _attr = &ulo::Json::NOTHING;
    int _level = 1, _team = 0;
    cRangeAOE _area;
    std::vector<Weak<cNodeAction>> _pictures;
};

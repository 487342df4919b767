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

    void startPos(Vec2 point);
    Vec2 chooseTarget() const;  // as the arena's opponent
    void update(float dt) override;
    void setSpeedUp(float factor);  // of its pictures; 0 in a pause

    float value(const char* attr) const;  // at the spell's level

private:
    struct Kind;
    static const Kind kKinds[];
    void strike();

    const Kind* _kind = nullptr;
    const ulo::Json* _attr = &ulo::Json::NOTHING;
    int _level = 1, _team = 0;
    cRangeAOE _area;
    std::vector<Weak<cNodeAction>> _pictures;
};

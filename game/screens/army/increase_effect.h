// Tells over its node which number of a unit, or of the castle, has changed, and by how much. Captions either
// wait for each other or come at once.
#pragma once

#include <deque>
#include <string>

#include "game/ui/node_action.h"

class Text;
class cArmyData;

class cIncreaseEffect : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cIncreaseEffect";
    cIncreaseEffect() { setName(COMPONENT_NAME); }

    void setArmy(const cArmyData* army);  // whose attributes they are, unless the castle's

    // The attribute by its key: "health". Armour shows ten times its value, as on the unit's page.
    void addStackEffect(const std::string& attribute, float amount);  // after those before it
    void addEffect(const std::string& attribute, float amount);       // now, over the others

    // Now, with words of the caller's own.
    void addEffectGem(const std::string& name, const std::string& value);
    void removeEffectGem(const std::string& name, const std::string& value);

    void onAdd() override;

private:
    struct cIncreaseStats {
        std::string name;
        float amount;
    };
    std::string nameOf(const std::string& attribute) const;
    void load();  // the next one that waits
    Text* play(const std::string& caption);

    const cArmyData* _army = nullptr;
    Weak<cNodeAction> _resident;
    std::deque<cIncreaseStats> _waiting;
    bool _isBusy = false;
};

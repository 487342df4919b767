// A skill on the page that offers a cat: a tap tells the page which one.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class cSkillArmyShop : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cSkillArmyShop";
    cSkillArmyShop() { setName(COMPONENT_NAME); }

    void setSkill(const std::string& talent, const std::string& armyId);  // "" is a lock
    void setSkillLock();
    const std::string& getTalent() const { return _talent; }
    const std::string& getArmyId() const { return _armyId; }

    std::function<void(cSkillArmyShop*)> _callBackPress;

    void onAdd() override;

private:
    std::string _talent, _armyId;
};

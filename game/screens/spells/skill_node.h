// A row of the spell page: one spell, and what its next level takes.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class Widget;

class cSkillNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cSkillNode";
    cSkillNode() { setName(COMPONENT_NAME); }

    void loadSkill(const std::string& itemId);
    void refesh();
    void setFree();  // the next upgrade takes no money
    Widget* getBtnUp() const;

    std::function<void()> _callBackUpgrade;

    void onAdd() override;

private:
    void loadPrice();
    void upgrade();

    std::string _itemId;
    bool _isFree = false;
};

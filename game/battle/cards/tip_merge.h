// Shows on a panel how two units merge: a finger drags one onto the other, and a stronger one appears.
#pragma once

#include <string>

#include "engine/scene/node.h"

class cArmyData;
class cNodeAction;

class cTipMerge : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cTipMerge";

    cTipMerge() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void setArmyId(const std::string& id);  // two of the same kind
    void setArmyMergeId(const std::string& first, const std::string& second, const std::string& result);
    const cArmyData* getFirstArmy() const { return _first; }  // null when there is no such army

    float _pace = 1;      // stretches the finger's way
    int _stopLevel = -1;  // the star at which it ends; below 1 it goes on for ever

private:
    void runMerge();
    void placeArmy(Node* place, const cArmyData& army, const char* effect);
    void merge();
    void next();

    Weak<cNodeAction> _hand;
    Weak<Node> _link, _places[2];
    Vec2 _rest;
    const cArmyData *_first = nullptr, *_second = nullptr, *_result = nullptr;
    int _level = 1;
};

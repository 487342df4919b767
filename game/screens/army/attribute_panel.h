// The attributes of an army, a row for each, and the points that raise them. It sits on the node that holds
// the rows and what happens around them.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/node.h"

class cArmyData;
class cIncreaseEffect;

class cAttributePanel : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cAttributePanel";
    cAttributePanel() { setName(COMPONENT_NAME); }

    bool _isForUpgrades = false;  // shows only what can be raised, and what the next level brings
    bool _isReadOnly = false;     // offers no upgrades

    void load(cArmyData* army, int battleLevel, bool animate);  // animate: tells what has changed meanwhile
    void setFigure(Node* figure) { _figure = figure; }          // it is glad about a new level
    Node* getBtnUpgrade(int row) const;

    void onAdd() override;

private:
    void loadRow(Node* row, const std::string& attribute);
    void loadButton(Node* row, const std::string& attribute, bool isRaisable);
    float valueOf(const std::string& attribute, int moreLevels) const;
    std::string wordsOf(const std::string& attribute, float increase) const;
    void upgrade(Node* row);
    void explain(Node* row);

    struct Shown {
        std::string attribute;
        int value = 0;
    };
    std::vector<Shown> _shown;  // in each row
    cArmyData* _army = nullptr;
    int _battleLevel = 1;
    Weak<Node> _rows, _figure;
    Weak<cIncreaseEffect> _increase;
};

// A card of the player's army: one of the team, or one of the list below it. A card of the list opens a panel
// with what can be done; one that is for sale shows its price.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class cArmyData;
class Widget;

class cArmySelectInfo : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cArmySelectInfo";
    cArmySelectInfo() { setName(COMPONENT_NAME); }

    void setArmySelect(cArmyData* army);       // in the list
    void setArmyUsing(const std::string& id);  // in the team; "" for a free place
    void checkNotify();

    const std::string& getArmyId() const { return _armyId; }
    bool isCanBuy() const;       // it shows a price
    int getStageUnlock() const;  // where the army can be had; -1 once that is reached
    Widget* getTouch() const;

    void showInfo();  // the panel
    void hideInfo();
    void enterInfo();

    std::function<void(const std::string& armyId)> _callBackInfo;
    int _indexUsing = -1;  // in the team

    void onAdd() override;

private:
    void loadRender();
    void showLocked();
    void showPrice();
    void use();
    void buy();

    cArmyData* _army = nullptr;
    std::string _armyId;
};

// The gems of one army: its slots, those in the bag to fill them with, and the panel that merges them.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class cArmyData;
class cMergeGemNode;
class ScrollView;

class cGemListInfo : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cGemListInfo";
    cGemListInfo() { setName(COMPONENT_NAME); }

    void loadArmy(const std::string& id);

    std::function<void()> _callBackChange;  // the army carries other gems

    void onAdd() override;

private:
    void loadSlots();
    void loadListGems();
    Node* cellAt(size_t index);

    void selectGem(const std::string& gemId, int slot);  // slot -1: it lies in the bag
    void markChosen();
    void setStateSelectGem(bool isChoosing);  // the next tap on a slot puts the gem there
    void pressSlot(int slot);
    void pressSelect();
    void buySlot();
    void change(int slot, const std::string& gemId);

    cArmyData* _army = nullptr;
    std::string _gemId;
    int _slot = -1;
    bool _isChoosing = false;
    Weak<ScrollView> _list;
    Weak<cMergeGemNode> _merge;
};

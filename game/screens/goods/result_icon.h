// Small icons of rewards, for the end of a battle: each comes on a node of its own, which the caller adds,
// and pops in when it is told to.
#pragma once

#include <string>

#include "engine/widgets/sprite.h"
#include "game/rules/goods/unit_content.h"

class cResultIcon : public Component {
public:
    void playShow(float delay);  // in seconds; the player feels it, too

    void onAdd() override;

protected:
    template <class T>
    static T* createOn(const std::string& layout) {
        auto* icon = make<T>();
        addTo(layout, icon);
        return icon;
    }
    void setNum(const std::string& text);
    void markNew(Vec2 place, float scale);
    void unmarkNew();

private:
    static void addTo(const std::string& layout, Component* icon);

    float _scale = 1;  // of the icon as it is shown
    Weak<Node> _newMark;
};

class cArmyNode : public cResultIcon {
public:
    static cArmyNode* createNode(const std::string& armyId);
    void loadArmy(const std::string& armyId);
    void setNum(int count);  // then it is no longer marked as new
};

class cMaterialNode : public cResultIcon {
public:
    static cMaterialNode* createNode(const cUnitContent& material);
    void loadMaterial(const cUnitContent& material);
};

class cScrollBookNode : public cMaterialNode {
public:
    static cScrollBookNode* createNode(const cUnitContent& scroll);
};

class cNodeMoney : public cResultIcon {
public:
    static cNodeMoney* createNode(const cUnitContent& money);
    static cNodeMoney* createNodePremium(const cUnitContent& money);  // brought by the battle pass
    void load(const cUnitContent& money);
};

class cSpellNode : public cResultIcon {
public:
    static cSpellNode* createNode(const std::string& itemId);
    void loadSpell(const std::string& itemId);
};

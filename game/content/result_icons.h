// The rewards of a battle, which pop up one after the other. Each kind has its own layout; who creates an
// icon adds its owner to a row.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"
#include "game/content/unit_content.h"

class Text;

class cResultIcon : public Component {
public:
    void onAdd() override;
    void playShow(float delay);  // seconds; with a tick of the phone
    void setNum(int count);

protected:
    template <class T>
    static T* fromLayout(const std::string& layout);
    Node* root() const { return owner()->find("root"); }
    Node* addNewBadge(Vec2 at, float scale = 1);
};

class cArmyNode : public cResultIcon {
public:
    static cArmyNode* createNode(const std::string& armyId);
    void loadArmy(const std::string& armyId);
    void setNum(int count);  // in place of the badge

private:
    Weak<Node> _badge;
};

// Also a cell of lists of gear, which can be tapped and is filled again and again.
class cEquipNode : public cResultIcon {
public:
    static constexpr const char* COMPONENT_NAME = "cEquipNode";

    static cEquipNode* createEquip(const cUnitContent& gift);
    cEquipNode() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void setEquip(const cUnitContent& gift);  // marked as new at the first time
    void setEquip(int kind, int row);         // marked when it can be merged
    int getKind() const { return _kind; }
    int getRow() const { return _row; }
    std::function<void(cEquipNode*)> _callBackClick;

private:
    int _kind = -1, _row = -1;
};

class cMaterialNode : public cResultIcon {
public:
    static cMaterialNode* createNode(const cUnitContent& gift);
    void loadMaterial(const cUnitContent& gift);
};

class cScrollBookNode : public cMaterialNode {
public:
    static cScrollBookNode* createNode(const cUnitContent& gift);
};

class cNodeMoney : public cResultIcon {
public:
    static cNodeMoney* createNode(const cUnitContent& gift);
    static cNodeMoney* createNodePremium(const cUnitContent& gift);
    void load(const cUnitContent& gift);
};

class cSpellNode : public cResultIcon {
public:
    static cSpellNode* createNode(const std::string& itemId);
    void loadSpell(const std::string& itemId);
};

// Any reward with its count, on the node that it is added to. What it has shown before is kept for the next
// reward of that kind.
#pragma once

#include "engine/scene/node.h"
#include "game/content/unit_content.h"

class Text;

class cGiftNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cGiftNode";

    cGiftNode() { setName(COMPONENT_NAME); }
    void loadGift(const cUnitContent& gift, bool animate, float scale);  // animated, the number counts up
    void loadOnlyGift(const cUnitContent& gift);                         // without count and frame
    void setScaleLblValue(float scale);

private:
    const char* getNodeName() const;
    Node* showLayout(const std::string& ending, float scale);
    void loadNodeGift(Node* node) const;
    void showMoney(bool animate);

    cUnitContent _gift;
    Weak<Text> _lblValue;
};

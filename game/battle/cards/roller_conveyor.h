// Some stages bring their own cards on a belt, in place of the hand. They cost no mana: every few seconds
// another one rolls in, until the belt is full.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/node.h"
#include "game/battle/cards/card_on_field.h"
#include "game/battle/cards/card_roller_node.h"
#include "game/battle/cards/card_touch.h"
#include "game/core/json.h"

class cDragCard;

class cRollerConveyor : public CardTouch {
public:
    static constexpr const char* COMPONENT_NAME = "cRollerConveyor";

    cRollerConveyor();
    ~cRollerConveyor() override;
    void onAdd() override;
    void load(const ulo::Json& config);  // of the map

    void onUpdate(float dt);  // once the waves have begun

    bool onTouchBegin(Vec2 point) override;
    bool onTouchMove(Vec2 point) override;
    bool onTouchEnded(Vec2 point) override;
    void letGo() override;

private:
    struct cRollerCardRandom {
        int typeCard;
        std::string id;
        int star, weight;
    };
    void loadCards(const std::string& text, int typeCard);
    cCardLevel getCardRandom() const;  // none when there is nothing to draw
    void generateCard();
    void refeshSlotIdx();

    void setSlotSelected(cCardRollerNode* card);
    bool play(Vec2 point);

    Weak<Node> _belt, _areaMarker;
    Ref<cDragCard> _dragCard;
    CardOnField _cardOnField;
    std::vector<cRollerCardRandom> _listRandom;
    std::vector<Weak<cCardRollerNode>> _listCard;  // from the right end
    Weak<cCardRollerNode> _selected;
    float _elapsed = 0, _interval = 0;
    int _maxCard = 5;
};

// Announces what winning a stage for the first time has opened, and carries it to its place on the battle's
// screen. Once all of it has been seen, the battle's result opens.
#pragma once

#include <string>
#include <vector>

#include "engine/widgets/widget.h"
#include "game/battle/result/settlement.h"

class cNodeAction;

class cFeatureUnlock : public Node {
public:
    static void announce(const std::vector<Settlement::News>& news, Node* parent, Vec2 position);

private:
    void fill(const Settlement::News& news);
    void setCardSpell(const std::string& spellId);
    void setSlotOnField();
    void setSlotOnHand();
    void setArmyEffect(const std::string& armyId);

    void load(const char* layout, const char* touch);
    void createHand();
    void show(Node* parent, Vec2 position);

    // --- What a tap does
    void press();
    void tapSpell();
    void tapSlotOnField();
    void tapSlotOnHand();
    void tapArmy();
    void showArmy();
    void flyTo(Vec2 place, float fireworksAfter, std::function<void()> arrived);
    void closeCallBack();

    Weak<cNodeAction> _popupLayout;
    Weak<Widget> _touch;
    std::function<void()> _onTap;
    std::string _unlockedArmyId;
    Ref<cFeatureUnlock> _next;  // is shown after this one
    Vec2 _place;
};

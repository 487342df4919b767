// Announces what the player has got by winning a stage for the first time, and carries it to its place on the
// battle's screen. It is the player's before the first tap. Once all of it has been seen, the battle's result
// opens.
#pragma once

#include <string>

#include "engine/widgets/widget.h"
#include "game/core/json.h"

class cNodeAction;

class cFeatureUnlock : public Node {
public:
    // What the triggers name for the stage, one after the other.
    static void createFeatures(Node* parent, const std::string& key, Vec2 position);
    static void createNewCardSpell(Node* parent, const std::string& spellId, Vec2 position);

private:
    static Ref<cFeatureUnlock> createFeature(std::string_view kind, const ulo::Json& value);
    void setCardSpell(const std::string& spellId);
    void setSlotOnField(int count);
    void setSlotOnHand(int count);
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

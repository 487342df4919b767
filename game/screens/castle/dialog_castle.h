// The castle: its level and what the next one costs and brings, and the cats that stand on its walls.
#pragma once

#include <string>

#include "game/ui/dialogs/page.h"

class cIncreaseEffect;
class ScrollView;
class Text;

class cDialogCastle : public Page {
public:
    cDialogCastle() : Page({.wallet = true}) {}
    bool init();
    void onEnter() override;
    void onExit() override;
    cDialog* reload() override;

    void loadPurr();    // the marks on the cards
    void loadCastle();  // level, price and numbers
    void loadSlot();    // who stands on the walls

    // The cat of a card takes the first free place, else the first one.
    void selectArmy(int index);
    void selectSlot(int slot);  // lights it up; -1 for none

private:
    struct Number {
        Weak<Text> label;
        int shown = 0;  // 0 before the first time
    };

    void addPurrList();
    Node* createCard(const std::string& id, int index);
    void welcomeFirstCat();
    void pressCard(Node* card);
    void closeCard();
    void loadMaterials();
    int showNumber(Number& number, int value, int gain, bool isGainAlways);  // returns the change
    void loadSlot(int slot, bool isOpen);

    Number _health, _armor;
    Weak<cIncreaseEffect> _effect;
    Weak<ScrollView> _cards;
    Weak<Node> _openCard;  // whose buttons are shown
    int _selectedSlot = -1;
    bool _isFirstLoad = true;
};

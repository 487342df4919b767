// The challenges: a card for each, and the chest that their points fill.
#pragma once

#include "game/ui/dialogs/page.h"

class cChestQuestGiftNode;
class ScrollView;

class cDialogQuest : public Page {
public:
    cDialogQuest() : Page({.banner = true}) {}
    bool init() { return cDialog::init("dialogs/dialog_challenges.csb"); }
    void onEnter() override;
    void onExit() override;

    void loadQuest();               // makes the cards anew
    Vec2 getPosGiftMoveTo() const;  // where points fly to, in the world

private:
    void addCard(int slot);
    void flyPoints(const Node* from, int count);
    void popIn(int slot);

    Weak<ScrollView> _list;
    Weak<cChestQuestGiftNode> _chest;
};

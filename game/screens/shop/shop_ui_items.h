// The shop's deals: eight of them, drawn anew with each refresh, and sooner for ads or diamonds.
#pragma once

#include <string>

#include "engine/scene/node.h"

class cShopUIItems : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cShopUIItems";
    cShopUIItems() { setName(COMPONENT_NAME); }

    void loadListItems(bool animate);
    Node* getBtnAdFree() const;  // the card of the free deal; null once it is gone
    void setFree();              // that one needs no ad

    void onAdd() override;

private:
    void loadCard(int slot, bool animate);
    void showPass();
    void countDown();
    void checkRefeshBtn();
    void refresh();
    void refreshForDiamonds();

    std::string _freeDeal;  // as its sale names it
};

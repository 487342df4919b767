// What rules want the player to see. They know no screen: game/screens/screens.cpp opens it.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "game/rules/goods/list_unit_content.h"

class Screens {
public:
    static void open(std::string_view page);  // by its name in screens/pages.cpp, or tells why not
    static void openArmy(const std::string& armyId);
    // That the player has already. Chests among them show themselves.
    static void showRewards(const cListUnitContent& rewards);
    static void sumUpRewards(const cListUnitContent& rewards);  // the same on one page
    static void openChest(const std::string& id, const cListUnitContent& rewards, bool isDoubled);
    static void showNewCat(const std::string& armyId);
    static void offerGold();  // there is too little for what the player wants

    // Nothing that comes late covers a battle: it is told in the lobby, now or when the player is back.
    static void tellInLobby(std::function<void()> tell);
    static void tellWhatWaits();  // the player is back
};

// One expedition: who is needed, what it brings, and how far it is. The player chooses the cats here, sends
// them, and takes what they bring home.
#pragma once

#include <array>
#include <map>
#include <string>

#include "game/rules/raid/raid.h"
#include "game/ui/node_action.h"

class cArmyData;

class cRaidNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cRaidNode";
    cRaidNode() { setName(COMPONENT_NAME); }

    // 1 for cats that have a place on some card and haven't been sent yet.
    inline static std::map<std::string, int> _listArmySelecting;

    void setQuestRaid(const cQuestRaid& quest);
    void setArmyUsing(int slot, const std::string& armyId);  // "" for nobody
    bool isSelectedArmy() const;                             // every place is taken

    void onAdd() override;

private:
    enum class State { Ready, Running, Back, Done };
    State state() const;

    void showPlaces();
    void showGifts();
    void showState();
    void showButton(State state);
    void countDown();

    void choose(int slot);
    void chosen(int slot, const cArmyData& army);
    void press();
    void send();
    void claim();
    void countGiftPoint() const;
    void shorten();

    cQuestRaid _quest;
    std::array<std::string, cRaid::kMostSlots> _armies;
    Weak<cNodeAction> _sandWatch;
};

// What the player sees of the tickets that take an ad's reward without the ad.
#pragma once

#include "engine/widgets/text.h"
#include "game/core/event_dispatch.h"

// On every button that offers an ad: the tickets, or whether there is an ad. With the battle pass it is a
// ticket that is never used up. Moves to the button's middle, together with the text "lblFree" beside it.
class cSkipAdsAvail : public Component, public cEventComponent {
public:
    static constexpr const char* COMPONENT_NAME = "cSkipAdsAvail";
    cSkipAdsAvail();
    static void addTo(Node* button);  // to its "ads_avail"

    void reLoad();

    void onAdd() override;
    void onEnter() override;
    void onExit() override;

private:
    void moveToMiddle(int width);
};

// On what the shop sells with tickets.
class cSkipAdsNode : public Component {
public:
    void setNumSkip(int count);
};

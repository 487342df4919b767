// The player's ad tickets, where an ad is offered.
#pragma once

#include "engine/scene/node.h"
#include "game/core/event_dispatch.h"

// On a button that plays an ad: its face shows a ticket instead, or that there is no ad now.
class cSkipAdsAvail : public Component, public cEventComponent {
public:
    static constexpr const char* COMPONENT_NAME = "cSkipAdsAvail";

    cSkipAdsAvail();
    void onEnter() override;
    void onExit() override;
    void reLoad();
};

// On a shop's offer of tickets.
class cSkipAdsNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cSkipAdsNode";

    cSkipAdsNode() { setName(COMPONENT_NAME); }
    void setNumSkip(int count);
};

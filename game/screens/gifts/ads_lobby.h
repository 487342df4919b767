// The lobby's free gift for watching an ad, or the time until the next one.
#pragma once

#include "game/ui/node_action.h"

class cUnitContent;

class cAdsLobby : public Component {
public:
    static cAdsLobby* create() { return make<cAdsLobby>(); }

    bool checkAds();  // true when a gift is ready

    void onAdd() override;

private:
    void appear();
    void showGift(const cUnitContent& gift);
    void watch();
    static void pay(cAdsLobby* lobby, bool isSkipped);

    Weak<cNodeAction> _anim;
};

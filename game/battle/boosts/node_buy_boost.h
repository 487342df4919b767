// A boost that is offered during a battle, for its price, for an ad, or both.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class cNodeBuyBoost : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cNodeBuyBoost";
    cNodeBuyBoost() { setName(COMPONENT_NAME); }

    void setBoostId(const std::string& id, bool isExtended = true);  // else its time begins anew
    void showGain();                                                 // what one more use adds

    std::function<void()> _callBackBought;  // the boost works

    void buy();
    void watchAd();

private:
    void finish() const;

    std::string _boostId;
    bool _isExtended = true;
};

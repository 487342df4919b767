// A timed boost in the lobby's list: what it does at each level, how long it still works, and two ways to get
// more of it.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class cItemBoostNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cItemBoostNode";
    cItemBoostNode() { setName(COMPONENT_NAME); }

    void setItemBoost(const std::string& id);
    void reload() { setItemBoost(_id); }
    const std::string& getId() const { return _id; }

    std::function<void(cItemBoostNode*)> _callBackInfo;
    inline static bool _ignoreAds = false;  // the next ad is left out

    void onAdd() override;

private:
    void buy();
    void watchAd();

    std::string _id;
};

// Merges three gems of the chosen kind into the next one.
#pragma once

#include <functional>
#include <string>

#include "game/ui/node_action.h"

class cMergeGemNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cMergeGemNode";
    cMergeGemNode() { setName(COMPONENT_NAME); }

    void setGemMaterialId(const std::string& id);  // hides the panel for what has no next kind
    std::function<void()> _callBackMerge;

    void onAdd() override;

private:
    void ask();
    void merge();

    std::string _gemId, _nextId;
    Weak<cNodeAction> _effect;
};

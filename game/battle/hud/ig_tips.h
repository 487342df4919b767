// A small box that explains something for a few seconds.
#pragma once

#include <string>

#include "engine/scene/node.h"

class Text;

class cIGTips : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cIGTips";

    cIGTips() { setName(COMPONENT_NAME); }
    void onAdd() override;
    void showTips(const std::string& title, const std::string& text, float seconds = 3);

private:
    Weak<Text> _lblName, _lblDesc;
};

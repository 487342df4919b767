// A small box that explains something for three seconds.
#pragma once

#include <string>

#include "engine/scene/node.h"

class Text;

class cIGTips : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cIGTips";

    cIGTips() { setName(COMPONENT_NAME); }
    void onAdd() override;
    void showTips(const std::string& title, const std::string& text);

private:
    Weak<Text> _lblName, _lblDesc;
};

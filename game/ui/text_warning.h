// Turns a node of the warning layout into a caption that pops up with each new text.
#pragma once

#include <string>

#include "engine/widgets/text.h"
#include "game/ui/node_action.h"

class cTextWarning : public Component {
public:
    void setText(const std::string& text);  // with colour marks

    void onAdd() override;

private:
    Ref<cNodeAction> _warningAnim;
    Weak<Text> _lblContent;
};

// A speech bubble that explains something on the screen. Hidden until it has a text.
#pragma once

#include <string>

#include "engine/widgets/text.h"
#include "game/ui/node_action.h"

class cTextDesc : public Node {
public:
    bool init();

    void setText(const std::string& text);  // with colour marks
    void setDirection(int corner);          // of the arrow: 0 top left, 1 top right, 2 and 3 below
    void setTextDescColor(Color color);
    void showCat();       // the guide stands beside it
    void autoHide();      // after 3 s
    void addTouchHide();  // by a touch anywhere, which goes on to what lies below

private:
    void hide();

    Ref<cNodeAction> _descAnim;
    Weak<Text> _lblContent;
};

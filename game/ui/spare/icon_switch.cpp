#include "game/ui/spare/icon_switch.h"

void cButtonSwitch::setIcon(const std::string& picture) {
    Node* icon = owner()->find("icon");
    if (!icon) return;
    icon->timelineMay.picture = false;
    icon->setPicture(picture);
}

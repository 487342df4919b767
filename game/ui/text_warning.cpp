#include "game/ui/text_warning.h"

void cTextWarning::onAdd() {
    auto* anim = cNodeAction::create("nodes/text_warning.csb");
    _warningAnim = static_cast<cNodeAction*>(owner()->addComponent(anim));  // or the one that is there
    _lblContent = owner()->find<Text>("root/lblContent");
    if (_lblContent) _lblContent->setOverflow(Text::Overflow::Shrink);
}

void cTextWarning::setText(const std::string& text) {
    if (_lblContent) _lblContent->setMarkedText(text);
    _warningAnim->playActionContinue("show", "idle");
}

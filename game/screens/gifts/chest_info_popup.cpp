#include "game/screens/gifts/chest_info_popup.h"

#include "engine/widgets/text.h"
#include "game/core/text.h"

void cChestInfoPopup::onAdd() {
    owner()->addComponent(_action = cNodeAction::create("nodes/info_chest.csb"));
    owner()->setVisible(false);
    if (auto* words = owner()->find<Text>("root/lblDesc"))
        words->setMarkedText(cText::getText(text_main, "txt_chest_info"));
    if (auto* ground = owner()->find<Widget>("bg")) ground->onClick([this] { owner()->setVisible(false); });
}

void cChestInfoPopup::show() {
    owner()->setVisible(true);
    _action->playActionNoLoop("show");
}

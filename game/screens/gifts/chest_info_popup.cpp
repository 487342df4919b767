#include "game/screens/gifts/chest_info_popup.h"

#include "engine/widgets/text.h"
#include "game/core/text.h"
#include "game/ui/info_panel.h"

void cChestInfoPopup::onAdd() {
    owner()->addComponent(_action = cNodeAction::create("nodes/info_chest.csb"));
    owner()->setVisible(false);
    if (auto* words = owner()->find<Text>("root/lblDesc"))
        words->setMarkedText(cText::getText(text_main, "txt_chest_info"));
    closeWithTap(owner(), [this] { owner()->setVisible(false); });
}

void cChestInfoPopup::show() {
    owner()->setVisible(true);
    _action->playActionNoLoop("show");
}

#include "game/ui/info_panel.h"

#include "engine/widgets/widget.h"
#include "game/core/sound.h"
#include "game/ui/node_action.h"

void addInfoPanel(Node* panel, const std::string& layout) {
    panel->addComponent(cNodeAction::create(layout));
    panel->setVisible(false);
    closeWithTap(panel, [panel] {
        cSound::playClick();
        toggleInfoPanel(panel);
    });
}

void toggleInfoPanel(Node* panel) {
    auto* action = panel->component<cNodeAction>(cNodeAction::COMPONENT_NAME);
    if (!action || action->isPlaying()) return;
    if (panel->isVisible()) return action->setAutoHideAnim("hide");
    panel->setVisible(true);
    action->playActionNoLoop("show");
}

void closeWithTap(Node* panel, const std::function<void()>& close) {
    if (auto* ground = panel->find<Widget>("bg")) ground->onClick(close);
    panel->onBackKey([close] {
        close();
        return true;
    });
    Node* root = panel->child("root");
    if (auto* picture = dynamic_cast<Widget*>(root ? root->child("panel") : nullptr)) picture->onClick(close);
}

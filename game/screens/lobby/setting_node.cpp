#include "game/screens/lobby/setting_node.h"

#include <string>

#include "engine/widgets/widget.h"
#include "game/core/sound.h"
#include "game/rules/server/game_config.h"
#include "game/screens/settings/dialog_code.h"
#include "game/ui/layout_parts.h"

void cSettingNode::onAdd() {
    _anim = cNodeAction::create("nodes/node_setting.csb");
    owner()->addComponent(_anim);
    _anim->stop(_anim->getEndFrame("hide"));
    if (auto* button = owner()->find<Widget>("igm/btnSetting"))
        button->onClick([this] {
            cSound::playClick();
            setShow(!_isShown);
        });
    if (auto* button = owner()->find<Widget>("igm/setting_bg/btnCode"))
        button->onClick([] {
            cSound::playClick();
            cDialog::createDialog<cDialogCode>();
        });
    wireSwitch("igm/setting_bg/btnSound", cSound::_isSoundEnable, &cSound::setEnableSound);
    wireSwitch("igm/setting_bg/btnMusic", cSound::_isMusicEnable, &cSound::setEnableMusic);
}

void cSettingNode::wireSwitch(const char* path, const bool& isOn, void (*set)(bool)) {
    auto* button = owner()->find<Widget>(path);
    if (!button) return;
    auto show = [button, &isOn] {
        showPart(button, "icon", isOn);
        showPart(button, "ic_mute", !isOn);
    };
    show();
    button->onClick([=, &isOn] {
        cSound::playClick();
        set(!isOn);
        show();
    });
}

// Without gift codes the panel is shorter.
void cSettingNode::setShow(bool isShown) {
    _isShown = isShown;
    bool hasCodes = cSingleton<cGameConfig>::GetInstance()->isGift();
    showPart(owner(), "igm/setting_bg/btnCode", hasCodes);
    std::string animation = isShown ? "show" : "hide";
    _anim->playActionNoLoop(hasCodes ? animation : animation + "2");
}

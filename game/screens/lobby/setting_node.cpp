#include "game/screens/lobby/setting_node.h"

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
    wireSwitch("btnSound", [] { cSound::setEnableSound(!cSound::_isSoundEnable); });
    wireSwitch("btnMusic", [] {
        cSound::setEnableMusic(!cSound::_isMusicEnable);
        cSound::playMusic("musics/bgm_lobby.mp3");
    });
    showSwitches();
    auto* elsewhere = make<TouchListener>();  // its own buttons keep their fingers
    elsewhere->began = [this](const Touch&) {
        setShow(false);
        return false;
    };
    owner()->addTouchListener(elsewhere);
}

void cSettingNode::wireSwitch(const std::string& name, void (*turn)()) {
    if (auto* button = owner()->find<Widget>("igm/setting_bg/" + name))
        button->onClick([this, turn] {
            cSound::playClick();
            turn();
            showSwitches();
        });
}

void cSettingNode::showSwitches() {
    auto show = [this](const std::string& name, bool isOn) {
        showPart(owner(), "igm/setting_bg/" + name + "/icon", isOn);
        showPart(owner(), "igm/setting_bg/" + name + "/ic_mute", !isOn);
    };
    show("btnSound", cSound::_isSoundEnable);
    show("btnMusic", cSound::_isMusicEnable);
}

// Without gift codes the panel is shorter.
void cSettingNode::setShow(bool isShown) {
    if (isShown == _isShown) return;
    _isShown = isShown;
    showSwitches();
    bool hasCodes = cSingleton<cGameConfig>::GetInstance()->isGift();
    showPart(owner(), "igm/setting_bg/btnCode", hasCodes);
    std::string animation = isShown ? "show" : "hide";
    _anim->playActionNoLoop(hasCodes ? animation : animation + "2");
}

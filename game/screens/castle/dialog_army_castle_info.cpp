#include "game/screens/castle/dialog_army_castle_info.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/widget.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/rules/army/data_balance.h"
#include "game/screens/army/army_popups.h"
#include "game/screens/army/attribute_panel.h"
#include "game/screens/army/dialog_skill_upgrade.h"
#include "game/screens/castle/dialog_castle.h"
#include "game/ui/layout_parts.h"

void cDialogArmyCastleInfo::onEnter() {
    cDialog::onEnter();
    show();
    onPress("btnBack", [this] { hide(); });
    onPressAlways("root/btnPrev", [this] { preArmy(); });
    onPressAlways("root/btnNext", [this] { nextArmy(); });
    if (Node* tab = getUI()->find("root/tab_attr")) {
        _attributes = tab->obtain<cAttributePanel>();
        _attributes->_isReadOnly = true;
    }
    if (Node* place = getUI()->find("army_info")) {
        auto* description = place->obtain<cArmyInfoPopup>();
        if (auto* button = getUI()->find<Widget>("root/btnInfo"))
            button->onClick([this, description] {
                cSound::playSFX("sounds/zeb_sfx_common_tooltip.mp3");
                if (_army) description->show(_army);
            });
    }
    if (Node* place = getUI()->find("node_skill_detail")) {
        _skillPanel = make<cDialogSkillUpgrade>();
        place->addComponent(_skillPanel);
    }
    _skills.init(*getUI(), _skillPanel);
    listen(event_talent_upgraded, [this](auto&) { loadSkills(); });
}

void cDialogArmyCastleInfo::onExit() {
    if (auto* castle = find<cDialogCastle>()) castle->loadPurr();
    cDialog::onExit();
}

cDialog* cDialogArmyCastleInfo::reload() {
    loadSkills();
    return this;
}

// --- Which cat

void cDialogArmyCastleInfo::addArmyList(const std::vector<std::string>& list, const std::string& current) {
    _list = list;
    auto found = std::ranges::find(_list, current);
    if (found != _list.end()) _index = size_t(found - _list.begin());
}

void cDialogArmyCastleInfo::preArmy() {
    if (_list.empty()) return;
    _index = (_index + _list.size() - 1) % _list.size();
    loadArmy(_list[_index]);
}

void cDialogArmyCastleInfo::nextArmy() {
    if (_list.empty()) return;
    _index = (_index + 1) % _list.size();
    loadArmy(_list[_index]);
}

void cDialogArmyCastleInfo::loadArmy(const std::string& id) {
    _army = armies().getArmy(id);
    if (!_army) return;
    if (Node* stand = getUI()->find("root/root_purr/node_purr")) {
        stand->removeAllChildren();
        stand->addChild(_army->getAnim(1));
    }
    setPartText(getUI(), "root/lblName", _army->getName());
    if (_attributes) _attributes->load(_army, 1, false);
    loadSkills();
}

void cDialogArmyCastleInfo::loadSkills() {
    if (!_army) return;
    auto* talents = balance().talentList();
    _skills.load(*_army, [&](const std::string& talent) {
        return !_army->isUnlocked() || _army->getCurLevel() < talents->getTalent(talent).getLevelUnlock();
    });
}

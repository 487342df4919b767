#include "game/rules/army/talents_list.h"

#include "engine/scene/event.h"
#include "game/core/event_names.h"
#include "game/core/text.h"
#include "game/ui/messages.h"

void cTalentsList::addTalentObj(const cTalentObj& talent) {
    _talents[talent.getKey()] = talent;
}

cTalentObj& cTalentsList::getTalent(const std::string& name) {
    auto found = _talents.find(name);
    return found == _talents.end() ? _none : found->second;
}

bool cTalentsList::isLearned(const std::string& name) const {
    auto found = _talents.find(name);
    return found != _talents.end() && found->second.getMaxLevel() > 0 && found->second.isMaxLevel();
}

bool cTalentsList::upgradeTalent(const std::string& name) {
    cTalentObj talent = getTalent(name);
    if (talent.getLevel() == 0 || talent.isMaxLevel()) return false;
    const char* missing = !talent.isCardRequired()   ? "txt_not_enough_fragment"
                          : !talent.isMoneyRequire() ? "txt_not_enough_gold"
                                                     : nullptr;
    if (missing) {
        cGameUtils::showRefusal(cText::getText(text_main, missing));
        return false;
    }
    talent.upLevel();
    sendEvent(event_talent_upgraded);
    return true;
}

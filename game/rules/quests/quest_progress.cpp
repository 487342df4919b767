#include "game/rules/quests/quest_progress.h"

#include "game/rules/quests/quest_system.h"

bool cQuestProgress::isFinish() const {
    return isSurvivalMode() && _elapsed >= float(_conditions.getConditionValue("time_end"));
}

void cQuestProgress::checkClaimQuest() {
    bool isKnown = isSurvivalMode() || _conditionType == "kill_all";
    cQuest* quest = isKnown ? getQuest() : nullptr;
    if (quest && quest->getQuestState() != cQuest::CLAIMED) quest->setQuestState(cQuest::WON);
}

cQuest* cQuestProgress::getQuest() const {
    return _slot < 0 ? nullptr : cSingleton<cQuestSystem>::GetInstance()->getQuest(_slot);
}

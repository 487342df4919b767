#include "game/rules/campaign/stage.h"

#include "game/rules/quests/quest_progress.h"

cStage::cStage() = default;
cStage::~cStage() = default;

void cStage::load(int location, int level, int modeGame, int difficult) {
    _location = location;
    _level = level;
    _modeGame = modeGame;
    _difficult = difficult;
    _mapUrl = "location_1";
    _isRecord = false;
}

cQuestProgress* cStage::getQuestProgress() const {
    return _questProgress;
}

void cStage::setQuestProgress(cQuestProgress* progress) {
    _questProgress = progress;
}

bool cGameUtils::isBossStage(int level, int location) {
    int stage = location == 1 ? level - 5 : level;  // the first location begins with five easy ones
    return stage >= 1 && stage % 10 == 0;
}

#include "game/battle/view/game_stats.h"

#include "game/data/stage.h"

cGameStats::cGameStats() = default;
cGameStats::~cGameStats() = default;

cStage* cGameStats::getStage() const {
    return _stage;
}

void cGameStats::setStage(cStage* stage) {
    _stage = stage;
}

bool cGameStats::isEndlessMode() const {
    return _stage && _stage->getModeGame() == cStage::SPECIAL_MAP && _stage->getIsRecord();
}

bool cGameStats::isChallengeMode() const {
    return _stage && _stage->getModeGame() == cStage::SPECIAL_MAP && !_stage->getIsRecord();
}

// The battle to be played. Who launches one fills it, and hands it to the loading scene.
#pragma once

#include <string>

#include "engine/base/object.h"

class cQuestProgress;

class cStage : public Object {
public:
    enum Mode { CAMPAIGN, SPECIAL_MAP, ARENA };

    cStage();
    ~cStage() override;

    // Also sets the usual map, and that it is no record run.
    void load(int location, int level, int modeGame, int difficult);

    int getLocation() const { return _location; }  // from 1
    void setLocation(int location) { _location = location; }
    int getModeGame() const { return _modeGame; }  // of Mode
    void setModeGame(int mode) { _modeGame = mode; }
    int getLevel() const { return _level; }  // the stage within its location, from 0
    void setLevel(int level) { _level = level; }
    int getDifficult() const { return _difficult; }
    void setDifficult(int difficult) { _difficult = difficult; }
    const std::string& getMapUrl() const { return _mapUrl; }
    void setMapUrl(std::string name) { _mapUrl = std::move(name); }
    bool getIsRecord() const { return _isRecord; }  // the special map is the endless one
    void setIsRecord(bool isRecord) { _isRecord = isRecord; }
    cQuestProgress* getQuestProgress() const;  // null without a quest objective
    void setQuestProgress(cQuestProgress* progress);

private:
    Ref<cQuestProgress> _questProgress;
    std::string _mapUrl;
    int _location = 0, _modeGame = CAMPAIGN, _level = 0, _difficult = 0;
    bool _isRecord = false;
};

namespace cGameUtils {
bool isBossStage(int level, int location);
}

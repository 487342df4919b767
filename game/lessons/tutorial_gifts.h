// How the lobby's gifts are collected: the daily one, those of the day's quests, and the chest for gift
// points.
#pragma once

#include "game/lessons/lobby_tutorial.h"

class cTutorialGift : public LobbyTutorial {
public:
    void addTask() override;
    void finish() override { mark("ShowTutGetGift", 1); }
};

class cTutorialDailyQuest : public LobbyTutorial {
public:
    void addTask() override;
    void finish() override { mark("ShowTutGetQuest", 1); }
};

class cTutorialChestGift : public LobbyTutorial {
public:
    void addTask() override;
    void finish() override { mark("ShowTutGetChest", 1); }
};

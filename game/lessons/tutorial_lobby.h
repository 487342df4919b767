// Sends a new player from the lobby into the next stage.
#pragma once

#include "game/lessons/lobby_tutorial.h"

class cTutorialLobby : public LobbyTutorial {
public:
    void addTask() override;
    void finish() override { mark("ShowTutPlayCampaign", 1); }
};

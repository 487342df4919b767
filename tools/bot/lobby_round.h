// What a player does in the lobby between two battles: takes what is free, and spends what it has earned.
#pragma once

struct GiftTrack;

void beginSession(int hours);             // after the last one
void goRoundLobby(int losses);            // so many in a row: then it buys help
void claimTrack(const GiftTrack& track);  // all that is ready on it

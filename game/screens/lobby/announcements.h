// What the campaign has opened is announced once, and then shown in the lobby.
#pragma once

bool isPlaceNew();
void announcePlace();  // the next one

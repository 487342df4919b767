// The leagues of the arena, and their medals.
#pragma once

class Node;

namespace cGameUtils {
int getRankLeague(int points);  // -1 without leagues
void loadRankLeagueIcon(Node* node, int league);
void loadRankLeague(Node* node, int points);
}

// What the names of the map's places tell the player while they are open. Each keeps itself up to date.
#pragma once

class Node;

void showEndlessNews(Node* title);
void showRaidNews(Node* title);
void showSeasonNews(Node* title);  // and who rejoices there
void showWheelNews(Node* title);

void showElves(Node* place, bool isShown);  // both of them

// How chests are drawn in reward cells.
#pragma once

#include <string>

class Node;

void drawChest(Node* node, const std::string& id);      // with children for the open and the closed chest
void drawArmyChest(Node* node, const std::string& id);  // in place of the node's children

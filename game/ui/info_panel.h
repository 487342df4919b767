// A panel that explains something, until the next tap anywhere. Its layout has the ranges "show" and "hide"
// and a ground "bg" over the whole screen.
#pragma once

#include <string>

class Node;

void addInfoPanel(Node* panel, const std::string& layout);  // hidden at first
void toggleInfoPanel(Node* panel);                          // not while it moves

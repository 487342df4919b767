// A panel that explains something, until the next tap anywhere. Its layout has the ranges "show" and "hide"
// and a ground "bg" over the whole screen.
#pragma once

#include <functional>
#include <string>

class Node;

void addInfoPanel(Node* panel, const std::string& layout);  // hidden at first
void toggleInfoPanel(Node* panel);                          // not while it moves

// For all that explains something over part of a page; the back key closes it, too. Where the ground "bg"
// lets fingers through, a tap also does what it is meant for below, such as asking for the next explanation;
// one on "root/panel" never does.
void closeWithTap(Node* panel, const std::function<void()>& close);

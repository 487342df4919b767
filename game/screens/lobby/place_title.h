// The pill at a place's feet: its name, what is new there, or when it opens.
#pragma once

#include <functional>
#include <string>

#include "engine/base/geometry.h"
#include "game/ui/colours.h"

class Node;

void setTitle(Node* title, const std::string& words, Color color = colours::kWhite);
void countTitle(Node* title, int seconds, std::function<void()> then);  // days stand still

// A badge of nodes/notify.csb: a number, a mark in its place, or nothing.
enum class Mark { None, Due, New };  // something to take; a star for what is new
void showBadge(Node* badge, int count, Mark mark = Mark::None);

// The pill at a place's feet: its name, what is new there, or when it opens.
#pragma once

#include <functional>
#include <string>

#include "engine/base/geometry.h"

class Node;

constexpr Color kTitlePlain{255, 255, 255}, kTitleLocked{255, 159, 146}, kTitleNew{255, 201, 63},
    kTitleReady{160, 232, 104};

void setTitle(Node* title, const std::string& words, Color color = kTitlePlain);
void countTitle(Node* title, int seconds, std::function<void()> then);  // days stand still

// A badge of nodes/notify.csb: a number, a mark in its place, or nothing.
enum class Mark { None, Due, New };  // something to take; a star for what is new
void showBadge(Node* badge, int count, Mark mark = Mark::None);

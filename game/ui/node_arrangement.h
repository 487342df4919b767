// Arranges visible children as if anchored at their lower left corner. A scroll view's content grows to fit
// them.
#pragma once

#include "engine/base/geometry.h"

class Node;
class ScrollView;

namespace cGameUtils {
void reArrangeHorizontal(Node* node, Vec2 start, int extraWidth, int spacing);
void reArrangeVertical(ScrollView* view, Vec2 start, Size extra);   // the first child on top
void reArrangeVertical2(ScrollView* view, Vec2 start, Size extra);  // the last child on top
// With more columns where the list has grown with the screen.
void rearrangeScrollviewHVCenter(ScrollView* view, int columns, Size extra);
void rearrangeScrollviewHVCenter2(ScrollView* view, int columns, Size extra);  // scaled children
}

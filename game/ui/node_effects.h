// What makes single nodes stand out, and the small effects that come from layouts.
#pragma once

#include <string>

#include "engine/base/geometry.h"

class cNodeAction;
class Node;
class Sprite;

namespace cGameUtils {
// --- Pulses, once or for ever. A new one replaces the one before.
void runActionScale(Node* node, float first, bool loop, float then);      // 0.5 s each
void runActionHighLight(Node* node, float then, bool loop, float first);  // 1 s each
void runActionScale2(Node* node, float then, bool loop, float first);     // a quick bump
void runActionFadeLoop(Node* node);                                       // never ends
void playTouchFeedback(Node* node, float baseScale);

// --- Effects to be added by who creates them. All but the arrow and the hand end by themselves.
Node* createEffectExpGain(int amount);
Node* createEffectMergeArrow();
cNodeAction* createDiamondEffect(int amount, const std::string& currency);  // "gold"
void runEffectDiamondReduce(int amount, const std::string& currency,
                            Vec2 position);             // over the running scene
Node* createHandMove(Vec2 from, Vec2 to, float scale);  // shows how to drag, again and again

void expandRepeat(Sprite* sprite, const Rect& rect);  // its picture tiles the rectangle
}

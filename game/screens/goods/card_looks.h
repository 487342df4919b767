// How cards look that show a reward, and buttons that sell one.
#pragma once

#include "game/rules/goods/unit_content.h"

class Node;

const char* cardFrame(int rarity);
void drawCardFrame(Node* card, const cUnitContent& gift);  // in its rarity's colours; money's are golden
void drawPrice(Node* face, const cUnitContent& price);     // icon and amount, or the store's words
bool hasDetail(const cUnitContent& gift);                  // worth a button that explains it

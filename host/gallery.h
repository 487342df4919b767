// A screen that shows the effects and controls of the game's toolkit one by one: ./play gallery
#pragma once

#include <span>
#include <string>

#include "engine/scene/node.h"
#include "engine/widgets/text.h"

struct Exhibit {
    const char* title;          // on its button
    void (*show)(Node& stage);  // 448 by 400 units, empty
};

void openGallery();

extern const std::span<const Exhibit> kUsedExhibits;   // what the game uses
extern const std::span<const Exhibit> kSpareExhibits;  // what stands ready for it
extern const std::span<const Exhibit> kRewardExhibits;

constexpr Vec2 kStageCenter{224, 200};

Node* addPicture(Node& stage, const std::string& picture, Vec2 at, float width = 64);
Text* addLabel(Node& stage, const std::string& text, Vec2 at);

#include "game/core/character_review.h"

#include "game/ui/resources_ex.h"

void sCharacterReview::onEnter() {
    addChild(cSingleton<cResourcesEx>::GetInstance()->createNodeWithURL("scenes/layer_char_review.csb"));
}

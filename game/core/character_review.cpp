/*
 * Loads the review scene, connects its preview controls and applies them to the unit in
 * _character. The controls are optional, and each is tested before use. While _character is null,
 * zoom, flip and bindActionIdx do nothing.
 */
#include "game/core/character_review.h"

#include <cmath>

#include "engine/base/text.h"
#include "engine/widgets/check_box.h"
#include "engine/widgets/text.h"
#include "game/battle/units/character_obj.h"
#include "game/ui/resources_ex.h"

void sCharacterReview::onEnter() {
    Node* ui = cSingleton<cResourcesEx>::GetInstance()->createNodeWithURL("scenes/layer_char_review.csb");
    addChild(ui);
    if (auto* preview = ui->find("preview_area")) wirePreview(*preview);
    bindChars();
}

void sCharacterReview::wirePreview(Node& preview) {
    _lblAnim = preview.find<Text>("lblAnim");
    _cbLoop = preview.find<CheckBox>("cbLoop");
    _cbFlip = preview.find<CheckBox>("cbFlip");
    if (_cbFlip) _cbFlip->onChange([this](bool flipped) { flip(flipped); });
    if (auto* button = preview.find<Widget>("btn_zoom_in")) button->onClick([this] { zoom(2); });
    if (auto* button = preview.find<Widget>("btn_zoom_out")) button->onClick([this] { zoom(0.5f); });
}

void sCharacterReview::zoom(float factor) {
    if (!_character) return;
    // Multiplying the current value keeps its sign, so a flipped unit stays flipped.
    _character->setScaleX(_character->getScaleX() * factor);
    _character->setScaleY(_character->owner()->scaleY() * factor);
}

void sCharacterReview::flip(bool flipped) {
    if (!_character) return;
    // Starting from the absolute width makes repeated calls harmless: -1.5 becomes 1.5 when
    // unflipped, and stays -1.5 when flipped again.
    float width = std::abs(_character->getScaleX());
    _character->setScaleX(flipped ? -width : width);
}

void sCharacterReview::bindActionIdx(int index) {
    if (!_character) return;
    _character->playAction(index);
    cCharacterAction action = _character->getAction(index);
    if (_lblAnim) _lblAnim->setText(format("Anim: %s", action.getAnimName()));
    if (_cbLoop) _cbLoop->setSelected(action.getIsLoop());
    // A negative horizontal scale is what marks a flipped unit, so the box is set from it.
    if (_cbFlip) _cbFlip->setSelected(_character->getScaleX() < 0);
}

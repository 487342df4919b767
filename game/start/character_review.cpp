#include "game/start/character_review.h"

#include <cmath>

#include "engine/base/text.h"
#include "engine/widgets/check_box.h"
#include "engine/widgets/text.h"
#include "game/rules/army/data_balance.h"
#include "game/ui/figures/character_obj.h"
#include "game/ui/resources_ex.h"

void sCharacterReview::onEnter() {
    _ui = layouts().createNodeWithURL("scenes/layer_char_review.csb");
    addChild(_ui);
    _listItem = layouts().createOnlyNodeWithURL("nodes/btnNode.csb")->find("btn");
    _preview = _ui->find("preview_area");
    if (_preview) wirePreview();
    bindChars();
}

void sCharacterReview::wirePreview() {
    _lblAnim = _preview->find<Text>("lblAnim");
    _cbLoop = _preview->find<CheckBox>("cbLoop");
    _cbFlip = _preview->find<CheckBox>("cbFlip");
    if (_cbFlip) _cbFlip->onChange([this](bool flipped) { flip(flipped); });
    if (auto* button = _preview->find<Widget>("btn_zoom_in")) button->onClick([this] { zoom(2); });
    if (auto* button = _preview->find<Widget>("btn_zoom_out")) button->onClick([this] { zoom(0.5f); });
}

void sCharacterReview::addItem(const char* list, const std::string& title, std::function<void()> chosen) {
    auto* items = _ui->find(list);
    auto* item = _listItem ? dynamic_cast<Widget*>(_listItem->copy()) : nullptr;
    if (!items || !item) return;
    if (auto* label = item->find<Text>("lblTitle")) label->setText(title);
    item->onClick(std::move(chosen));
    items->addChild(item);
}

void sCharacterReview::bindChars() {
    for (int i = 0; i < int(_characters.size()); ++i)
        addItem("list_char", _characters[size_t(i)], [this, i] { bindCharActions(i); });
}

void sCharacterReview::bindCharActions(int character) {
    auto* army = armies().getArmy(_characters[size_t(character)]);
    if (!army || !_preview) return;
    if (_character) _character->owner()->removeFromParent();
    _character = army->getRenderObj("");
    _character->setPosition({_preview->size().width / 2, _preview->size().height / 3});
    _preview->addChild(_character->owner());

    if (auto* actions = _ui->find("list_action")) actions->removeAllChildren();
    for (int i = 0; i < _character->getCountAction(); ++i)
        addItem("list_action", _character->getActionName(i), [this, i] { bindActionIdx(i); });
}

void sCharacterReview::zoom(float factor) {
    if (!_character) return;
    _character->setScaleX(_character->getScaleX() * factor);
    _character->setScaleY(_character->owner()->scaleY() * factor);
}

void sCharacterReview::flip(bool flipped) {
    if (!_character) return;
    float width = std::abs(_character->getScaleX());
    _character->setScaleX(flipped ? -width : width);
}

void sCharacterReview::bindActionIdx(int index) {
    if (!_character) return;
    _character->playAction(index);
    cCharacterAction action = _character->getAction(index);
    if (_lblAnim) _lblAnim->setText(format("Anim: %s", action.getAnimName()));
    if (_cbLoop) _cbLoop->setSelected(action.getIsLoop());
    if (_cbFlip) _cbFlip->setSelected(_character->getScaleX() < 0);
}

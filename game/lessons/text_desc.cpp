#include "game/lessons/text_desc.h"

#include "game/rules/army/data_balance.h"
#include "game/ui/resources_ex.h"

static constexpr int kHideTag = 1989;

bool cTextDesc::init() {
    _descAnim = layouts().createWithURL("nodes/text_desc.csb");
    _descAnim->playActionNoLoop("show");
    _descAnim->addToParent(this);
    Node* bubble = _descAnim->owner();
    if (Node* guide = bubble->find("btn_around")) guide->setVisible(false);
    _lblContent = bubble->find<Text>("root/lblContent");
    if (_lblContent) _lblContent->setOverflow(Text::Overflow::Shrink);
    setVisible(false);
    return true;
}

void cTextDesc::setText(const std::string& text) {
    stopActions(kHideTag);
    if (_lblContent) _lblContent->setMarkedText(text);
    _descAnim->playActionContinue("show", "idle");
    setVisible(true);
}

void cTextDesc::setDirection(int corner) {
    constexpr const char* kArrows[] = {"root/top_left", "root/top_right", "root/bot_left", "root/bot_right"};
    for (int i = 0; i < 4; ++i)
        if (Node* arrow = _descAnim->owner()->find(kArrows[i])) arrow->setVisible(i == corner);
}

void cTextDesc::setTextDescColor(Color color) {
    if (_lblContent) _lblContent->setTextColor(color);
}

void cTextDesc::showCat() {
    Node* place = _descAnim->owner()->find("btn_around/cat");
    if (!place) return;
    place->parent()->setVisible(true);
    cArmyListData* armies = balance().armyList();
    if (cArmyData* mage = armies ? armies->getArmy("Mage") : nullptr) place->addChild(mage->getAnim(5));
}

void cTextDesc::autoHide() {
    run(act::sequence({act::delay(3), act::hide()}), kHideTag);
}

void cTextDesc::addTouchHide() {
    auto* listener = make<TouchListener>();
    listener->began = [this](const Touch&) {
        hide();
        return true;
    };
    addTouchListener(listener);
}

void cTextDesc::hide() {
    stopActions(kHideTag);
    setVisible(false);
}

// For developers: shows one unit and plays what it can do. Nothing lists the units yet.
#pragma once

#include "engine/scene/scene.h"

class cCharacterObj;
class CheckBox;
class Text;

class sCharacterReview : public Scene {
public:
    static sCharacterReview* create() { return make<sCharacterReview>(); }
    bool init() { return true; }
    void onEnter() override;

    void bindChars() {}
    void bindCharActions(int /*character*/) {}
    void bindActionIdx(int index);  // plays it and shows what it is

    Weak<cCharacterObj> _character;  // the shown one

private:
    void wirePreview(Node& preview);
    void zoom(float factor);
    void flip(bool flipped);

    Weak<Text> _lblAnim;
    Weak<CheckBox> _cbLoop, _cbFlip;
};

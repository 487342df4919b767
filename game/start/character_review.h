// For developers: shows a unit and plays what it can do.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/scene.h"

class cCharacterObj;
class CheckBox;
class Text;

class sCharacterReview : public Scene {
public:
    static sCharacterReview* create() { return make<sCharacterReview>(); }
    bool init() { return true; }
    void onEnter() override;

    std::vector<std::string> _characters;  // ids of armies and enemies, set before the scene enters

    void bindChars();                     // lists them
    void bindCharActions(int character);  // shows it, and lists its actions
    void bindActionIdx(int index);        // plays it, and shows what it is

private:
    void wirePreview();
    void addItem(const char* list, const std::string& title, std::function<void()> chosen);
    void zoom(float factor);
    void flip(bool flipped);

    Ref<Node> _listItem;
    Weak<Node> _ui, _preview;
    Weak<cCharacterObj> _character;
    Weak<Text> _lblAnim;
    Weak<CheckBox> _cbLoop, _cbFlip;
};

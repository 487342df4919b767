#include "game/ui/effect_spam_text.h"

#include "engine/draw/view.h"
#include "game/ui/colours.h"

static constexpr float kFontSize = 30;

Text* cEffectSpamText::freeText() {
    for (auto& text : _texts)
        if (text->actionCount() == 0) return text;
    Text* text = Text::create("", "fonts/content.ttf", kFontSize);
    text->setAlign(Text::Align::Center, Text::VerticalAlign::Center);
    text->setMaxLineWidth(View::visibleSize().width - 100);
    text->setOutline(colours::kInk, 2.5f);
    text->setShadow(colours::kInk, {2, -2});
    addChild(text);
    _texts.push_back(text);
    return text;
}

void cEffectSpamText::showMessage(const std::string& words, Color color, Vec2 from, Vec2 to, float duration,
                                  float fontSize) {
    Text* text = freeText();
    text->setFontSize(fontSize == kUsualSize ? kFontSize : fontSize);
    text->setTextColor(color);
    text->setPosition(from);
    text->setMarkedText(words);
    text->setVisible(true);
    text->setOpacity(255);
    text->run(act::moveTo(duration, to));
    text->run(act::sequence({act::delay(0.2f), act::fadeOut(duration)}));
}

void cEffectSpamText::stopAllEffect() {
    for (auto& text : _texts) {
        text->stopAllActions();
        text->setVisible(false);
    }
}

void cEffectSpamText::ClearAllText() {
    for (auto& text : _texts) removeChild(text);
    _texts.clear();
}

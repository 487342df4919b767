// Short messages that float over the screen and fade. Used through cGameUtils::showSpamText.
#pragma once

#include <string>
#include <vector>

#include "engine/widgets/text.h"

class cEffectSpamText : public Node {
public:
    static constexpr float kUsualSize = -1;

    void showMessage(const std::string& text, Color color, Vec2 from, Vec2 to, float duration,
                     float fontSize = kUsualSize);
    void stopAllEffect();
    void ClearAllText();

private:
    Text* freeText();

    std::vector<Ref<Text>> _texts;  // kept for the next message
};

#include "game/ui/late_button.h"

#include "engine/scene/action.h"
#include "engine/widgets/widget.h"

void answerLater(Widget* button) {
    constexpr float kSecondTap = 0.6f;  // seconds
    if (!button) return;
    button->setEnabled(false);
    button->run(act::sequence({act::delay(kSecondTap), act::call([button] { button->setEnabled(true); })}));
}

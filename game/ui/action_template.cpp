#include "game/ui/action_template.h"

Ref<Action> cActionTemplate::createActionShow(float scale) {
    return act::ease(Ease::QuintOut, act::scaleTo(0.5f, scale));
}

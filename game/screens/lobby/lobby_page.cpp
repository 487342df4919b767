#include "game/screens/lobby/lobby_page.h"

#include "engine/base/text.h"
#include "game/core/text.h"
#include "game/ui/game_utils.h"

static const cUnlockFeature& features() {
    return *cSingleton<cUnlockFeature>::GetInstance();
}

static bool isReached(int feature) {
    return feature == cLobbyPage::ALWAYS || features().isUnlocked(feature);
}

bool cLobbyPage::isOpen() const {
    return open && isReached(feature);
}

// Players count stages from 1.
std::string cLobbyPage::getOpening() const {
    if (isReached(feature)) return cText::getText(text_ui, "coming_soon");
    return format(cText::getText(text_ui, "stage"), features().getLevelUnlock(feature) + 1);
}

void cLobbyPage::enter() const {
    if (isOpen()) return open();
    if (isReached(feature)) return cGameUtils::showRefusal(getOpening());
    int stage = features().getLevelUnlock(feature) + 1;
    cGameUtils::showRefusal(format(cText::getText(text_main, "txt_unlock_at_stage"), stage));
}

// Searches an opponent for the arena, for three seconds at least, and leads into the battle.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "game/ui/dialogs/dialog.h"

class cDialogSearchPvP : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/pvp_searching.csb"); }
    void onEnter() override;
    void onExit() override;
    void hide() override;  // nobody is fought any more

    // Takes what the server sends of the opponent. Empty when nobody waits for one any more.
    inline static std::function<void(const std::string& enemy)> _callBackEnterGame;

private:
    void enterGame();

    std::optional<std::string> _enemy;
    bool _isShownLongEnough = false;
};

#include "game/screens/arena/dialog_search_pvp.h"

#include "game/core/text.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/server/game_config.h"
#include "game/rules/server/http_server.h"
#include "game/ui/messages.h"
#include "game/ui/node_action.h"
#include "game/ui/scene_system.h"

void cDialogSearchPvP::onEnter() {
    constexpr float kShown = 3;
    cDialog::onEnter();
    cNodeAction::playEffect(getUI()->find("root/icon_search"), "dialogs/pvp/searching.csb", "idle");
    getActionUI()->playActionLoop("idle");
    onPressAlways("btn_cancel", [this] { hide(); });
    getUI()->run(act::sequence({act::delay(kShown), act::call([this] {
                                    _isShownLongEnough = true;
                                    if (_enemy) enterGame();
                                })}));
    _callBackEnterGame = [this](const std::string& enemy) {
        _enemy = enemy;
        if (_isShownLongEnough) enterGame();
    };
    cGameUtils::checkInternet();  // the server may have newer points than this device
    cSingleton<cHttpServer>::GetInstance()->startPvP();
}

void cDialogSearchPvP::hide() {
    _callBackEnterGame = nullptr;
    _enemy.reset();  // who may have been found already
    cDialog::hide();
}

void cDialogSearchPvP::onExit() {
    _callBackEnterGame = nullptr;
    cDialog::onExit();
}

void cDialogSearchPvP::enterGame() {
    _callBackEnterGame = nullptr;
    // Else the server has sent the key of a text that says why not.
    if (!cSingleton<cPvPData>::GetInstance()->loadData(*_enemy)) {
        std::string reason = cText::getText(text_main, *_enemy);
        cGameUtils::showRefusal(reason.empty() ? cText::getText(text_main, "txt_no_opponent") : reason);
        return hide();
    }
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("play_pvp_stage", "", 1);
    auto* stage = make<cStage>();
    stage->load(1, 1, cStage::ARENA, 0);
    cSceneSystem::toBattle(stage);
}

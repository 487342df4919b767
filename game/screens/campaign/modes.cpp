#include "game/screens/campaign/modes.h"

#include "engine/base/text.h"
#include "game/core/text.h"
#include "game/rules/campaign/endless_save.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/screens/arena/dialog_input_name.h"
#include "game/screens/arena/dialog_search_pvp.h"
#include "game/screens/campaign/dialog_play_endless.h"
#include "game/ui/scene_system.h"

void cGameUtils::playCampaign(int location, int number) {
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("play_normal_stage", "", 1);
    auto* stage = make<cStage>();
    stage->load(location, number, cStage::CAMPAIGN, 0);
    cSceneSystem::toBattle(stage);
}

static void startEndless() {
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("play_endless_stage", "", 1);
    auto* stage = make<cStage>();
    stage->load(1, 1, cStage::SPECIAL_MAP, 0);
    stage->setIsRecord(true);
    cSceneSystem::toBattle(stage);
}

void cGameUtils::playEndlessMode() {
    auto* save = cSingleton<cEndlessSave>::GetInstance();
    auto* dialog = cDialogPlayEndless::create();
    cDialog::addToScene(dialog);
    int next = save->getWaveSave() + 1;  // the saved one is won
    dialog->setText(format(cText::getText(text_main, "txt_confirm_endless"), next));
    dialog->setTitleClose(cText::getText(text_main, "txt_restart"));
    dialog->setTitleConfirm(cText::getText(text_main, "txt_play"));
    dialog->_callBackConfirm = startEndless;
    dialog->_callBackBtnClose = [save] {
        save->clearSave();
        startEndless();
    };
    dialog->setCallBackCancel([] {});
    if (save->isNew()) dialog->setJustPlay();
}

void cGameUtils::playPvPMode() {
    if (player().getPlayerName() != cUserProfiler::kDefaultName) {
        cDialog::createDialog<cDialogSearchPvP>();
        return;
    }
    cDialog::createDialog<cDialogInputName>()->_callBackName = [] {
        cDialog::createDialog<cDialogSearchPvP>();
    };
}

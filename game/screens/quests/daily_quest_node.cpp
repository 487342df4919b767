#include "game/screens/quests/daily_quest_node.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/bars.h"
#include "game/core/sound.h"
#include "game/screens/quests/dialog_daily_quest.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/resources_ex.h"

cDailyQuestNode* cDailyQuestNode::createNode() {
    auto* row = make<cDailyQuestNode>();
    layouts().createOnlyNodeWithURL("dialogs/quest/quest_node.csb")->addComponent(row);
    return row;
}

void cDailyQuestNode::onAdd() {
    if (auto* button = getClaimButton()) button->onClick([this] { claim(); });
    if (auto* button = owner()->find<Widget>("btnGoTo"))
        button->onClick([this] {
            cSound::playClick();
            _quest.goTo();
            if (auto* list = cDialog::find<cDialogDailyQuest>()) list->hide();
        });
}

void cDailyQuestNode::setScale(float scale) {
    owner()->setScale(scale);
    if (Node* ground = owner()->find("bg")) owner()->setSize(ground->size() * scale);
}

Widget* cDailyQuestNode::getClaimButton() const {
    return owner()->find<Widget>("btnClaim");
}

void cDailyQuestNode::loadQuest(const cQuestDaily& quest) {
    _quest = quest;
    int done = std::min(quest._progress, quest._target);
    setPartText(owner(), "cur_quest/lblTitle", quest.getDesc());
    setPartText(owner(), "loading/lblProgress", format("%d/%d", done, quest._target));
    if (auto* bar = owner()->find<LoadingBar>("loading/loading"))
        bar->setPercent(quest._target ? float(done * 100 / quest._target) : 0);
    setPartText(owner(), "gift/lblNum", format("x%d", quest._exp));
    showPart(owner(), "checkDone", quest._isClaimed);
    showPart(owner(), "btnClaim", quest.isCanAcquire());
    showPart(owner(), "btnGoTo", quest.isInProgress() && !quest.isCanAcquire());
}

// The list is sorted anew meanwhile, and this row gets another quest.
void cDailyQuestNode::claim() {
    cSound::playClick();
    cQuestDaily quest = _quest;
    quest.claimQuest();
    qmxSDKv2::logEvent("daily_quest_claim", format("quest_id;%s", quest._key));
    LobbyLesson::checkDoneTask(TASK_PAGE_USED);
}

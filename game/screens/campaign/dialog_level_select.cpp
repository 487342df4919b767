#include "game/screens/campaign/dialog_level_select.h"

#include <algorithm>
#include <utility>

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/ground.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/spells/user_item.h"
#include "game/screens/campaign/level_achive.h"
#include "game/screens/campaign/modes.h"
#include "game/services/qmx_sdk.h"
#include "game/services/remote_switches.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/needed_part.h"
#include "game/ui/node_action.h"
#include "game/ui/resources_ex.h"
#include "game/ui/widget_touch_state.h"

static constexpr const char* kLastLocation = "location_save";
static constexpr int kStagesForSecondMap = 30;

static int stagesWon(int location) {
    return cSingleton<cLocationMap>::GetInstance()->getCurStage(location);
}

void cDialogLevelSelect::onEnter() {
    cDialog::onEnter();
    onPress("root/btnBack", [this] { hide(); });
    for (int map = 1; map <= kLocations; ++map)
        if (auto* button = getUI()->find<Widget>(format("root/list_map/map_%d", map)))
            button->onClick([this, map] { openMap(map); });
    if (showPart(getUI(), "root/list_map/map_2/require", stagesWon(1) < kStagesForSecondMap))
        setPartText(getUI(), "root/list_map/map_2/require/lblTitle",
                    format(translated("Stage 1-%d"), kStagesForSecondMap + 1));
    loadLocation(cDataBase::getTable(db_misc)->getInt(kLastLocation, 1));
    _callBackShow = [] { LobbyLesson::checkDoneTask(TASK_PAGE_SHOWN); };
    show();
    setAround({.banner = true});
    if (Node* land = getUI()->find("root/foreground")) cUtils::expandScaleBG(land, land->size());
}

void cDialogLevelSelect::onKeyRelease() {
    if (!LobbyLesson::isInTutorial()) cDialog::onKeyRelease();
}

void cDialogLevelSelect::openMap(int location) {
    if (location == 2 && stagesWon(1) < kStagesForSecondMap) return;
    cSound::playClick();
    loadLocation(location);
}

void cDialogLevelSelect::loadLocation(int location) {
    if (strip().list) strip().list->setVisible(false);
    _location = std::clamp(location, 1, kLocations);
    _curStage = stagesWon(_location);
    setPartText(getUI(), "root/lblTitleMap", format(translated("MAP %d"), _location));
    setPartPicture(getUI(), "root/foreground", groundOf(_location, _curStage));
    for (int map = 1; map <= kLocations; ++map)
        showPart(getUI(), format("root/list_map/map_%d/chosen", map), map == _location);
    if (strip().list) return strip().list->setVisible(true);
    if (auto* list = getUI()->find<ScrollView>(format("root/list_level_%d", _location))) buildStrip(list);
}

// --- The strip

void cDialogLevelSelect::buildStrip(ScrollView* list) {
    constexpr int kBefore = 3;
    constexpr float kStep = 100, kStart = 55, kLow = 55, kHigh = 105;
    bool showsAhead = cGameUtils::isUsingHintUnlock();
    int count = showsAhead ? 20 : 7;
    strip().list = list;
    strip().firstStage = std::max(0, _curStage - kBefore);
    list->setVisible(true);
    list->setTouchable(showsAhead);
    list->setInnerSize({float(count) * kStep + 60, list->size().height});
    for (int i = 0; i < count; ++i) {
        Node* node = createStage(strip().firstStage + i);
        node->setName(format("level_%d", i + 1));
        node->setPosition({kStart + kStep * float(i), i % 2 ? kHigh : kLow});
        if (Node* path = node->find("path")) path->setScaleY(i % 2 ? -1 : 1);  // down from every second one
        list->addChild(node);
        strip().stages.push_back(node);
    }
    checkShowUnlockArmy();
}

static const char* ballOf(bool isBoss, bool isLocked) {
    if (isLocked)
        return isBoss ? "dialogs/level_select/lvball_bg_boss.png" : "dialogs/level_select/lvball_bg.png";
    return isBoss ? "dialogs/level_select/lvball_1.png" : "dialogs/level_select/lvball_0.png";
}

Node* cDialogLevelSelect::createStage(int stage) {
    Node* node = layouts().createOnlyNodeWithURL("dialogs/level_select/level_node.csb");
    node->setScale(0.8f);
    bool isLocked = stage > _curStage, isBoss = cGameUtils::isBossStage(stage + 1, _location);
    showPart(node, "path/done", stage < _curStage);
    auto* root = node->find<Widget>("root");
    if (!root) return node;
    root->setSwallowing(false);  // the strip can be dragged by its stages
    root->setTouchable(!isLocked);
    setPartPicture(root, "bg", ballOf(isBoss, isLocked));
    if (isLocked && isBoss) cUtils::setBright(root->find("bg"), false);
    showPart(root, "effect_focus", false);
    if (showPart(root, "lblLevel", !isLocked)) setPartText(root, "lblLevel", std::to_string(stage + 1));
    if (stage == _curStage)
        showNext(node, stage);
    else if (isBoss && !isLocked)
        neededPart(root, "lblLevel")->setY(4);  // below the skull
    auto* touch = make<cWidgetTouchState>();
    touch->_scaleStep = 0.1f;
    touch->_touchBeganCallback = [](Widget*) { cSound::playClick(); };
    root->addComponent(touch);
    root->onClick([=, this, map = _location] {
        auto begin = [=, this] {
            if (map == _location) play(stage);  // or the player has turned to the other map
        };
        // Not at the end of the bounce: the next tap would begin that anew.
        root->run(act::sequence({act::delay(0.5f), act::call(begin)}));
    });
    return node;
}

// Who has only begun is shown where to tap.
void cDialogLevelSelect::showNext(Node* node, int stage) {
    constexpr int kLastShown = 5;
    if (Node* focus = showPart(node, "root/effect_focus"))
        cNodeAction::playEffect(focus, "dialogs/level_select/level_focus.csb", "idle");
    if (_location != 1 || stage > kLastShown || LobbyLesson::isInTutorial()) return;
    auto* hand = layouts().createWithURL("controls/tutorial_hand/hand_move.csb");
    hand->playActionLoop("touch");
    hand->setScale(0.9f);
    hand->setPosition({0, 10});
    hand->owner()->setName("TutorialHand");
    node->addChild(hand->owner(), 1001);
    node->setZ(99);
}

Widget* cDialogLevelSelect::getNextStage() const {
    const Strip& shown = _strips[size_t(_location - 1)];
    size_t place = size_t(_curStage - shown.firstStage);
    return place < shown.stages.size() ? shown.stages[place]->find<Widget>("root") : nullptr;
}

// --- What the stages ahead unlock

void cDialogLevelSelect::checkShowUnlockArmy() {
    if (!cGameUtils::isUsingHintUnlock()) return;
    if (_location == 1) showNews();
    for (int place = 1; place <= int(strip().stages.size()); ++place) showPrize(strip().firstStage + place);
}

static bool isCatThere(const std::string& name) {
    const cArmyData* cat = armies().getArmy(name);
    return cat && (cat->isUnlocked() || cat->isDue());
}

void cDialogLevelSelect::showNews() {
    for (cArmyData* army : armies().getListArmyToUnlockFree())
        addMarker(army->getUnlockCondition()._amount, army->getIconPromote(1, ""), 8, 0.42f);
    for (const cUserSkill& item : cSingleton<cUserItem>::GetInstance()->getListSkill())
        addMarker(item.stageUnlock, item.icon, 0, 0.45f);
    for (const cFeature& feature : cSingleton<cUnlockFeature>::GetInstance()->getListFeature())
        if (!feature.icon.empty() && !isCatThere(feature.name))
            addMarker(feature.stateUnlock, feature.icon, 0, feature.scale);
}

// What its first victory brings, if the table has a picture of it.
void cDialogLevelSelect::showPrize(int stageNumber) {
    const ulo::Json& prizes = cDataJson::getJson(json_triggers).at("level_unlock");
    std::string icon = prizes.at(format("stage%d_%d", _location, stageNumber)).toString("icon");
    if (!icon.empty()) addMarker(stageNumber, icon, 0, 0.9f);
}

void cDialogLevelSelect::addMarker(int stageNumber, const std::string& icon, float y, float scale) {
    constexpr float kAbove = 65;
    int place = stageNumber - strip().firstStage - 1;
    if (stageNumber <= _curStage || place < 0 || place >= int(strip().stages.size())) return;
    Node* stage = strip().stages[size_t(place)];
    auto others = std::count_if(stage->children().begin(), stage->children().end(),
                                [](auto& child) { return child->name() == cLevelAchive::NODE_NAME; });
    auto* marker = cLevelAchive::createNode();
    marker->setTexture(icon, y, scale);
    marker->owner()->setY(kAbove * float(others));
    if (others > 0 || stageNumber == _curStage + 1) marker->hideArrow();
    stage->addChild(marker->owner());
}

// --- To the battle

void cDialogLevelSelect::play(int stage) {
    if (isHiding()) return;
    if (std::exchange(_isLeaving, true)) return;
    LobbyLesson::checkDoneTask(TASK_PAGE_USED);
    if (int shift = _curStage - stage; shift > 0)
        qmxSDKv2::logEvent("play_stage", format("stage_shift;%d;stage_stuck;stage_%d", shift, stage));
    cGameUtils::playCampaign(_location, stage);
    cDataBase::getTable(db_misc)->setInt(kLastLocation, _location);
}

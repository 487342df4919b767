#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/button.h"
#include "engine/widgets/sprite.h"
#include "game/battle/attacks/storm_efx.h"
#include "game/lessons/text_desc.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/screens.h"
#include "game/screens/goods/dialog_unlock_new_cat.h"
#include "game/screens/goods/particle_list.h"
#include "game/ui/action_template.h"
#include "game/ui/check_scroll_enable.h"
#include "game/ui/countdown.h"
#include "game/ui/counting.h"
#include "game/ui/fly_obj_effect.h"
#include "game/ui/follow_to.h"
#include "game/ui/messages.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/node_effects.h"
#include "game/ui/resources_ex.h"
#include "game/ui/shadow_layer.h"
#include "game/ui/spare/icon_switch.h"
#include "game/ui/spare/scroll_view_col.h"
#include "game/ui/text_warning.h"
#include "game/ui/tip_drag.h"
#include "game/ui/widget_touch_state.h"
#include "host/gallery.h"

static constexpr const char* kGold = "icons/money/gold.png";

static cNodeAction* addLayout(Node& stage, const std::string& url, Vec2 at) {
    auto* action = layouts().createWithURL(url);
    action->setPosition(at);
    action->addToParent(&stage);
    return action;
}

// --- Layouts and their animations

static void animations(Node& stage) {
    const char* url = "nodes/text_desc.csb";
    addLayout(stage, url, {224, 330})->playActionContinue("show", "idle");
    addLabel(stage, "show, then idle", {224, 268});
    auto* hidden = addLayout(stage, url, {224, 210});
    hidden->setAutoHide(0);
    hidden->_hideCallback = [&stage] { addLabel(stage, "hidden at its end", {224, 210}); };
    auto* removed = addLayout(stage, url, {224, 90});
    removed->setAutoRemoved("show");
    removed->_removeCallback = [&stage] { addLabel(stage, "removed after show", {224, 90}); };
}

static void birds(Node& stage) {
    for (int i = 0; i < 5; ++i)
        addLayout(stage, "anim/birds/Anim_Clan_BG_Birds.csb", {100.f + 60 * float(i), 60.f * float(i)})
            ->playRandomFrame("bat", true);
}

// --- Numbers and bars

static void counting(Node& stage) {
    auto* dotted = HPCounting::create(3, 0, 1234567);
    dotted->_dotted = true;
    addLabel(stage, "0", {224, 330})->run(dotted);
    auto* plus = HPCounting::create(3, 0, 250);
    plus->_prefix = "+";
    plus->_suffix = " exp";
    addLabel(stage, "", {224, 290})->run(plus);
    for (int format = 0; format < 4; ++format) {
        Text* label = addLabel(stage, "", {224, 230.f - 40 * float(format)});
        auto* timer = TimerCounting::create(8, 3728, 3720, format);
        timer->setStringOffsetBefore("End in ");
        timer->SetCallBack(3722, [label] { label->setTextColor({255, 159, 146}); }, 1);
        label->run(timer);
    }
}

static void loading(Node& stage) {
    auto percent = addLabel(stage, "", {224, 340});
    auto* bar = make<LoadingBar>();
    bar->setPicture("ui/bar_fill.png");
    bar->setSlice({8, 0, 8, 0});
    bar->setSize({200, 14});
    bar->setPosition({224, 310});
    stage.addChild(bar);
    bar->run(
        LoadingTo::create(3, 20, 80, [percent](int now) { percent->setText(std::to_string(now) + " %"); }));
    auto* round = make<RadialProgress>();
    round->setPicture("ui/wave_ring_fill.png");
    round->setPosition({224, 220});
    stage.addChild(round);
    round->run(LoadingTo::create(3, 75));
    addPicture(stage, kGold, {224, 110}, 100)->run(LoadingTo::create(3, 60));
    addLabel(stage, "an image ends whole", {224, 40});
}

// --- Fingers

static Button* addButton(Node& stage, Vec2 at) {
    auto* button = make<Button>();
    button->setPictures("ui/button_green.png", "ui/button_green_pressed.png", "");
    button->setSlice({20, 20, 20, 22});
    button->setSize({140, 52});
    button->setPosition(at);
    stage.addChild(button);
    return button;
}

static void press(Node& stage) {
    addButton(stage, {120, 260})->obtain<cWidgetTouchState>();
    addLabel(stage, "bounces", {120, 210});
    Node* gold = addPicture(stage, kGold, {330, 330});
    Text* told = addLabel(stage, "bounces the coin", {330, 210});
    auto* state = make<cWidgetTouchState>();
    state->setRootEffect(gold);
    state->_touchBeganCallback = [told](Widget*) { told->setText("began"); };
    state->_touchEndedCallback = [told](Widget*) { told->setText("ended"); };
    addButton(stage, {330, 260})->addComponent(state);
}

static void follow(Node& stage) {
    Node* leader = addPicture(stage, kGold, {100, 100});
    auto way = act::ease(Ease::SineInOut, act::moveTo(1, {340, 300}));
    leader->run(act::forever(act::sequence({way, act::ease(Ease::SineInOut, act::moveTo(1, {100, 100}))})));
    auto* component = make<FollowTo>();
    component->setFollow(leader);
    addPicture(stage, "ui/light_ring.png", {}, 100)->addComponent(component);
}

static void switches(Node& stage) {
    Text* told = addLabel(stage, "", {224, 130});
    auto say = [told](bool on) { told->setText(on ? "on" : "off"); };
    auto* sound = make<cButtonSwitch>();
    addLayout(stage, "nodes/btn_switch.csb", {160, 220})->owner()->addComponent(sound);
    sound->setIcon("symbols/music_on.png");
    sound->setState(true);
    sound->_onSwitch = say;
    auto* effects = make<cButtonSwitch2>();
    addLayout(stage, "nodes/btn_switch_2.csb", {280, 220})->owner()->addComponent(effects);
    effects->setState(false);
    effects->_onSwitch = say;
}

// Also shows the guard that tells a tap from a drag.
static void columns(Node& stage) {
    auto* view = make<ScrollView>();
    view->setSize({330, 300});
    view->setPosition(kStageCenter);
    stage.addChild(view);
    auto* guard = view->obtain<cCheckSCrollEnable>();
    guard->setReleaseDelay(0.75f);
    Text* told = addLabel(stage, "drag or tap", {224, 20});
    auto* items = make<cScrollViewCol>();
    view->addComponent(items);
    items->load(3, {10, 10}, {103, 100});
    items->_createItem = [=](int index) {
        auto* card = ImageView::create("ui/slot_item.png");
        card->setAnchor({0, 0});
        card->setSize({90, 90});
        card->setTouchable(true);
        card->setSwallowing(false);
        card->onClick(
            [=] { told->setText(guard->isScrolling() ? "dragged" : "tapped " + std::to_string(index)); });
        addLabel(*card, std::to_string(index), {45, 45});
        return card;
    };
    for (int i = 0; i < 16; ++i) items->getByIndex(i);
    items->reArrange();
}

// --- Messages and hints

static void message(Node&) {
    cGameUtils::showSpamText("#FF9F92#Not enough #FFC93F#gold", {255, 255, 255});
}
static void banner(Node&) {
    cGameUtils::showWarning("The network has gone home", {255, 0, 0});
}

static void caption(Node& stage) {
    auto* text = make<cTextWarning>();
    addLayout(stage, "nodes/text_warning.csb", kStageCenter)->owner()->addComponent(text);
    text->setText("Open the #A8313F#chest#452A50# first");
}

static void bubble(Node& stage) {
    static int corner = 0;
    auto* bubble = make<cTextDesc>();
    bubble->setPosition({250, 200});
    stage.addChild(bubble);
    bubble->setText("Merge two equal cats into a #A8313F#stronger#452A50# one.");
    bubble->setDirection(corner++ % 4);
    bubble->showCat();
    bubble->addTouchHide();
}

static void hand(Node& stage) {
    auto* tip = make<cTipDrag>();
    stage.addChild(tip);
    tip->playDrag({100, 120}, {340, 280});
    stage.addChild(cGameUtils::createHandMove({340, 120}, {100, 280}, 0.5f));
}

// --- Rewards

template <void (cFlyObjEffect::*fly)(int, Vec2, Vec2, bool)>
static void flying(Node& stage) {
    auto* effect = make<cFlyObjEffect>();
    effect->_createIcon = [] { return Sprite::create(kGold); };
    stage.addChild(effect);
    (effect->*fly)(8, {120, 120}, {400, 360}, true);
}

static void flyingMana(Node& stage) {
    auto* effect = make<cFlyObjEffect>();
    effect->_createIcon = [] { return Sprite::create("symbols/mana.png"); };
    stage.addChild(effect);
    effect->generateNodesMana(5, {120, 120}, {400, 360},
                              [&stage] { addLabel(stage, "all there", {380, 330}); });
}

static void gains(Node& stage) {
    Node* exp = cGameUtils::createEffectExpGain(120);
    exp->setPosition({224, 100});
    stage.addChild(exp);
    Vec2 at = stage.toWorld({224, 330});
    cGameUtils::runEffectDiamondReduce(1234567, "gold", at - Vec2{130, 0});
    cGameUtils::runEffectDiamondReduce(-50, "diamond", at);
    cGameUtils::runEffectDiamondReduce(1234567, "crystal", at + Vec2{130, 0});
}

static void reward(Node&) {
    cGameUtils::showAddUnitContent(cListUnitContent("money:gold:250"));
}

static void arrow(Node& stage) {
    Node* arrow = cGameUtils::createEffectMergeArrow();
    arrow->setPosition(kStageCenter);
    stage.addChild(arrow);
    arrow->component<cNodeAction>(cNodeAction::COMPONENT_NAME)->playActionLoop("idle");
}

static void sparks(Node& stage) {
    for (int rarity = 0; rarity < 4; ++rarity) {
        auto* list = make<cParticleList>();
        Node* place = make<Node>();
        place->setPosition({110 + 220 * float(rarity % 2), 100 + 200 * float(rarity / 2)});
        stage.addChild(place);
        place->addChild(list);
        list->playParticleRarity(rarity);
    }
}

// --- Light

static void bolt(Node& stage) {
    auto* bolt = StormEfx::create("effects/lightning.png", 1, 8);
    bolt->initStorm({60, 80}, {390, 320}, 1, 30, 10, 40);
    bolt->_callback = [&stage](cHero*) { addLabel(stage, "hit", {390, 350}); };
    stage.addChild(bolt);
}

static void light(Node& stage) {
    auto* layer = ShadowLayer::create();
    Loop::scene()->addChild(layer, 1000);
    layer->setLight(stage.toWorld(kStageCenter), 100);
    layer->run(act::sequence({act::delay(3), act::removeSelf()}));
}

// --- Pulses

static void pulses(Node& stage) {
    auto add = [&](const char* name, int place) {
        Vec2 at{110 + 220 * float(place % 2), 330 - 130 * float(place / 2)};
        addLabel(stage, name, at - Vec2{0, 50});
        return addPicture(stage, kGold, at);
    };
    cGameUtils::runActionScale(add("soft", 0), 1.3f, true, 1);
    cGameUtils::runActionHighLight(add("highlight", 1), 1, true, 1.3f);
    cGameUtils::runActionScale2(add("bump", 2), 1, true, 1.3f);
    cGameUtils::runActionFadeLoop(add("fade", 3));
    cGameUtils::playTouchFeedback(add("press", 4), 1);
    Node* popping = add("pop in", 5);
    popping->setScale(0);
    popping->run(cActionTemplate::createActionShow(1));
}

static void timeLeft(Node& stage) {
    cGameUtils::runEffectTimeLeft(addLabel(stage, "", {224, 280}), 3,
                                  [&stage] { addLabel(stage, "over", {224, 240}); });
    cGameUtils::runEffectTimeLeft(addLabel(stage, "", {224, 180}), 86400 * 3);
    cGameUtils::runEffectTimeLeft2(addLabel(stage, "", {224, 140}), 86399);
}

static void tiles(Node& stage) {
    auto* sprite = Sprite::create(kGold);
    sprite->setPosition(kStageCenter);
    stage.addChild(sprite);
    cGameUtils::expandRepeat(sprite, {0, 0, 400, 300});
}

static void grid(Node& stage) {
    auto* view = make<ScrollView>();
    view->setSize({320, 160});
    view->setPosition({224, 270});
    stage.addChild(view);
    for (int i = 0; i < 7; ++i) addPicture(*view, kGold, {}, 80)->setAnchor({0, 0});
    cGameUtils::rearrangeScrollviewHVCenter(view, 3, {});
    Node* row = make<Node>();
    stage.addChild(row);
    for (int i = 0; i < 4; ++i) addPicture(*row, kGold, {}, 64)->setAnchor({0, 0});
    cGameUtils::reArrangeHorizontal(row, {60, 60}, 0, 16);
}

static void newUnit(Node&) {
    cDialog::createDialog<cDialogUnlockNewCat>()->showUnlockArmy("Knight");
}

static constexpr Exhibit kExhibits[]{
    {"Animations", animations},
    {"Random frame", birds},
    {"Counting", counting},
    {"Loading", loading},
    {"Press", press},
    {"Switches", switches},
    {"Follow", follow},
    {"Columns", columns},
    {"Message", message},
    {"Banner", banner},
    {"Caption", caption},
    {"Bubble", bubble},
    {"Hand", hand},
    {"Fly curved", flying<&cFlyObjEffect::generateNodes>},
    {"Fly straight", flying<&cFlyObjEffect::generateNodes2>},
    {"Fly mana", flyingMana},
    {"Gains", gains},
    {"Reward", reward},
    {"New unit", newUnit},
    {"Merge arrow", arrow},
    {"Sparks", sparks},
    {"Lightning", bolt},
    {"Light", light},
    {"Pulses", pulses},
    {"Time left", timeLeft},
    {"Tiles", tiles},
    {"Rows", grid},
};
const std::span<const Exhibit> kUsedExhibits(kExhibits);

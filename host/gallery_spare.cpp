#include "engine/widgets/button.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/sprite.h"
#include "game/core/data_json.h"
#include "game/core/spare/json_lists.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/quests/quest_system.h"
#include "game/screens/quests/chest_quest_gift_node.h"
#include "game/start/character_review.h"
#include "game/start/game_play.h"
#include "game/ui/figures/character_obj.h"
#include "game/ui/resources_ex.h"
#include "game/ui/scene_system.h"
#include "game/ui/shake.h"
#include "game/ui/spare/combo_box.h"
#include "game/ui/spare/draggable_component.h"
#include "game/ui/spare/frame_call_back.h"
#include "game/ui/spare/jump_cp.h"
#include "game/ui/spare/matching_key_cp.h"
#include "game/ui/spare/pan_zoom_layer.h"
#include "game/ui/spare/physic_container.h"
#include "game/ui/spare/scroll_view_component.h"
#include "game/ui/spare/shader_node.h"
#include "game/ui/spare/stick_timer.h"
#include "game/ui/spare/tiled_node.h"
#include "host/gallery.h"

static constexpr const char* kGold = "icons/money/gold.png";

static void everyTick(Node& node, std::function<void()> callback) {
    node.run(act::forever(act::call(std::move(callback))));
}

static void shake(Node& stage) {
    addPicture(stage, kGold, kStageCenter, 100)->run(Shake::create(3, 40, 15));
    Text* told = addLabel(stage, "", {224, 100});
    told->run(StickTimer::create(3, [told](float t) { told->setText(std::to_string(int(t * 100)) + " %"); }));
}

static void slots(Node& stage) {
    auto* view = make<ScrollView>();
    view->setDirection(ScrollView::Direction::Horizontal);
    view->setSize({400, 200});
    view->setPosition({224, 250});
    stage.addChild(view);
    Node* sample = addPicture(*view, "ui/slot_item.png", {}, 90);
    sample->setName("pnl_slot");
    sample->setAnchor({0, 0});
    auto* component = view->obtain<cScrollViewComponent>();
    for (int i = 0; i < 15; ++i) addLabel(*component->Get(), std::to_string(i), {45, 45});
    component->RearrangeLimitRow(2);
    Node* marker = addPicture(stage, "ui/slider_knob.png", {40, 110}, 30);
    component->setScrollSlider(
        std::make_unique<cScrollSliderObj>(cScrollSliderObj{marker, marker->position(), {370, 0}}));
}

static void tiledMap(Node& stage) {
    auto* map = cTiledNode::create("tiled/meadow.tmx");
    map->setPosition({64, 72});
    stage.addChild(map);
    map->bindingObjects("places");
    map->drawDebug();
    for (auto& object : map->getObjectsByGroup("places")) addLabel(*map, object.name, object.position);
}

static void panZoom(Node& stage) {
    auto* frame = make<Panel>();
    frame->setClipping(true);
    frame->setSize({448, 360});
    frame->setPosition(kStageCenter);
    stage.addChild(frame);
    auto* layer = PanZoomLayer::create();
    layer->setSize(frame->size());
    layer->SetPinchLock(false);
    frame->addChild(layer);
    Node* land = addPicture(*layer, "map/bg_2.png", {}, 1280);
    land->setAnchor({0, 0});
    Size size = land->size();
    layer->SetPanBoundsRect({-size.width, -size.height, size.width, size.height});
    layer->SetMinScale(1);
}

static void drag(Node& stage) {
    Node* gold = addPicture(stage, kGold, kStageCenter, 100);
    Text* told = addLabel(stage, "drag or tap it", {224, 40});
    auto* component = gold->obtain<cDraggableComponent>();
    component->setRectLimit({stage.toWorld({}), {348, 300}});
    component->addBeginCallBack([told](Node*) { told->setText("began"); });
    component->addMoveCallBack([told](Node*) { told->setText("moved"); });
    component->addReleaseCallBack([told](Node*) { told->setText(told->text() + ", released"); });
    component->addClickEventListener([told](Node*) { told->setText("clicked"); });
}

static void shader(Node& stage) {
    auto* node = ShaderNode::shaderNodeWithVertex("", "shaders/gallery_rings.frag");
    stage.addChild(node);
    node->setPosition(kStageCenter);
}

static Button* addButton(Node& parent, const char* name, const char* picture, Vec2 at) {
    auto* button = make<Button>();
    button->setName(name);
    button->setPicture(picture);
    button->setPosition(at);
    parent.addChild(button);
    return button;
}

static void comboBox(Node& stage) {
    Node* box = make<Node>();
    box->setPosition(kStageCenter);
    stage.addChild(box);
    addLabel(*box, "", {})->setName("lblTitle");
    addButton(*box, "btnLeft", "ui/arrow_left.png", {-100, 0});
    addButton(*box, "btnRight", "ui/arrow_right.png", {100, 0});
    auto* component = make<cComboBox>();
    box->addComponent(component);
    component->setValues({"Easy", "Normal", "Hard"});
}

// Arrow keys move it, too.
static void jump(Node& stage) {
    constexpr float kGround = 80;
    Node* gold = addPicture(stage, kGold, {224, kGround});
    auto* jumper = gold->obtain<cJumpCP>();
    gold->obtain<Body>()->gravity = {0, -600};
    everyTick(*gold, [gold, jumper] {
        if (gold->position().y > kGround || gold->component<Body>(Body::COMPONENT_NAME)->velocity.y > 0)
            return;
        gold->setY(kGround);
        jumper->setOnGround();
    });
    gold->run(act::forever(
        act::sequence({act::delay(0.7f), act::call([jumper] { jumper->jump(); }), act::delay(0.3f),
                       act::call([jumper] { jumper->jump(); }), act::delay(1)})));
    addLabel(stage, "jumps, and once more in the air", {224, 30});
}

static void keys(Node& stage) {
    Text* told = addLabel(stage, "left, right, up: one a second", {224, 300});
    auto* component = make<cMatchingKeyCP>();
    told->addComponent(component);
    for (Key key : {Key::Left, Key::Right, Key::Up}) component->addKey({cMatchingObj::Waiting, 0, 1, {key}});
    component->_callbackMiss = [told] { told->setText("missed"); };
    component->_callbackComplete = [told] { told->setText("complete"); };
    component->start();
    addButton(stage, "left", "ui/arrow_left.png", {124, 200})->onClick([=] {
        component->pressKey({Key::Left});
    });
    addButton(stage, "right", "ui/arrow_right.png", {324, 200})->onClick([=] {
        component->pressKey({Key::Right});
    });
    addButton(stage, "up", "ui/arrow_up.png", {224, 240})->onClick([=] { component->pressKey({Key::Up}); });
}

static void frameCallbacks(Node& stage) {
    Node* node = make<Node>();
    stage.addChild(node);
    auto* component = node->obtain<cFrameCallBack>();
    for (int i = 0; i < 4; ++i)
        component->addCallBack(
            "coins", {0.5f * float(i), [=] { addPicture(*node, kGold, {80 + 96 * float(i), 200}); }});
    component->start("coins");
}

static void collisions(Node& stage) {
    Text* told = addLabel(stage, "", {224, 60});
    for (float x : {100.f, 348.f}) {
        Node* gold = addPicture(stage, kGold, {x, 200});
        auto way = act::moveTo(1, {448 - x, 200});
        gold->run(act::forever(act::sequence({way, act::moveTo(1, {x, 200})})));
        gold->obtain<cPhysicObject>()->_callbackCollision = [told](cPhysicObject*) {
            told->setText("they touch");
        };
    }
    everyTick(*told, [told] {
        told->setText("apart");
        cSingleton<cPhysicContainer>::GetInstance()->update(0);
    });
}

static void looks(Node& stage) {
    sGamePlay::initShaders();
    auto add = [&](const char* name, float x) {
        addLabel(stage, name, {x, 130});
        Node* sprite = Sprite::create(kGold);
        sprite->setPosition({x, 200});
        stage.addChild(sprite);
        return sprite;
    };
    add("as it is", 90);
    cUtils::setBright(add("not bright", 224), false);
    cUtils::setBloom(add("bloom", 358), true);
}

static void catalogue(Node& stage) {
    layouts()._catalogue.LoadData(R"({"arrow": {"url": "nodes/effect/merge_arrow.csb", "scale": 2}})");
    auto* arrow = layouts().createAnim("arrow");
    arrow->setPosition(kStageCenter);
    arrow->addToParent(&stage);
    arrow->playActionLoop("idle");
}

// Each time two more points have been won.
static void questChest(Node& stage) {
    Node* panel = layouts().createNodeWithURL("dialogs/quest/quest_chest.csb");
    panel->setPosition(kStageCenter);
    stage.addChild(panel);
    auto* chest = panel->obtain<cChestQuestGiftNode>();
    chest->loadChest();
    cSingleton<cQuestSystem>::GetInstance()->addProgressGiftPoint(2);
    chest->loadChest();
}

// A scene of its own: the back key leads here again.
static void unitViewer(Node&) {
    auto* viewer = static_cast<sCharacterReview*>(cSceneSystem::setScene(scene_character_review));
    viewer->_characters = armies()._listArmy;
    viewer->_characters.insert(viewer->_characters.end(), armies()._listEnemy.begin(),
                               armies()._listEnemy.end());
    viewer->onBackKey([] {
        openGallery();
        return true;
    });
}

static void jsonText(Node& stage) {
    std::string text = JSONUtils::JSONStringFromParamsDictionary(cDataJson::getJson(json_db_user));
    addLabel(stage, text, kStageCenter)->setMaxLineWidth(400);
}

static constexpr Exhibit kExhibits[]{
    {"Shake", shake},
    {"Slots", slots},
    {"Tiled map", tiledMap},
    {"Pan and zoom", panZoom},
    {"Drag", drag},
    {"Shader", shader},
    {"Combo box", comboBox},
    {"Jump", jump},
    {"Keys", keys},
    {"Callbacks", frameCallbacks},
    {"Collisions", collisions},
    {"Looks", looks},
    {"Catalogue", catalogue},
    {"Quest chest", questChest},
    {"Unit viewer", unitViewer},
    {"JSON text", jsonText},
};
const std::span<const Exhibit> kSpareExhibits(kExhibits);

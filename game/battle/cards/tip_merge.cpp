#include "game/battle/cards/tip_merge.h"

#include "game/battle/field/layers.h"
#include "game/rules/army/data_balance.h"
#include "game/ui/resources_ex.h"

static constexpr int kHandTag = 1989;
static constexpr int kCycleTag = 1990;
static constexpr Vec2 kOverHead{0, 50};

void cTipMerge::onAdd() {
    _link = owner()->find("bg_team_link");
    if (_link) _link->setVisible(false);
    _places[0] = owner()->find("army_0");
    _places[1] = owner()->find("army_1");
    if (_places[1]) _rest = _places[1]->position();
    _hand = layouts().createWithURL("controls/tutorial_hand/hand_move.csb");
    _hand->owner()->setName("TutorialHand");
    _hand->setVisible(false);
    owner()->addChild(_hand->owner(), 1);
}

void cTipMerge::setArmyId(const std::string& id) {
    setArmyMergeId(id, id, id);
}

void cTipMerge::setArmyMergeId(const std::string& first, const std::string& second,
                               const std::string& result) {
    _first = armies().getArmy(first);
    _second = armies().getArmy(second);
    _result = armies().getArmy(result);
    _level = 1;
    if (_first && _second && _result && _places[0] && _places[1]) runMerge();
}

static cNodeAction* addMergeEffect(Node* place, const char* animation, int z = 0) {
    auto* effect = layouts().createWithURL("nodes/effect/effect_merge_army.csb");
    if (auto* red = effect->owner()->find("red")) red->setVisible(false);
    if (auto* green = effect->owner()->find("green")) green->setVisible(true);
    place->addChild(effect->owner(), z);
    effect->playActionLoop(animation);
    return effect;
}

void cTipMerge::placeArmy(Node* place, const cArmyData& army, const char* effect) {
    place->removeAllChildren();
    place->setVisible(true);
    addMergeEffect(place, effect);
    place->addChild(army.getAnim(_level));
}

void cTipMerge::runMerge() {
    if (_link) _link->setVisible(true);
    _places[1]->setPosition(_rest);
    placeArmy(_places[0], _level == 1 ? *_first : *_result, "show");
    placeArmy(_places[1], _level == 1 ? *_second : *_result, _level == 1 ? "show" : "idle");

    _hand->setVisible(true);
    _hand->setPosition(_places[0]->position() + kOverHead);
    _hand->playActionNoLoop("touch");
    auto release =
        act::call([this] { _hand->playActionNoLoop("release", [this] { _hand->setVisible(false); }); });
    Node* hand = _hand->owner();
    hand->stopActions(kHandTag);
    hand->run(act::sequence({act::delay(0.8f * _pace),
                             act::moveTo(0.5f * _pace, _places[1]->position() + kOverHead), release}),
              kHandTag);

    owner()->stopActions(kCycleTag);
    owner()->run(act::sequence({act::delay(1.5f * _pace), act::call([this] { merge(); }), act::delay(1.5f),
                                act::call([this] { next(); })}),
                 kCycleTag);
}

static void playOnce(Node* place, const char* url, float y, int z) {
    auto* effect = layouts().createWithURL(url);
    effect->setPositionY(y);
    place->addChild(effect->owner(), z);
    effect->setAutoRemoved(0);
}

void cTipMerge::merge() {
    Vec2 middle = (_places[0]->position() + _rest) / 2;
    _places[0]->setVisible(false);
    if (_link) _link->setVisible(false);
    Node* place = _places[1];
    place->run(
        act::sequence({act::delay(0.25f * _pace), act::ease(Ease::QuintOut, act::moveTo(0.5f, middle))}));
    place->removeAllChildren();
    Node* army = _result->getAnim(_level + 1);
    army->setName("ArmyNode");
    place->addChild(army);
    playOnce(place, "Effect/effect_reborn.csb", -10, kOverScreen);
    playOnce(place, "Effect/effect_reborn_0.csb", 0, -1);
    addMergeEffect(place, "idle", -2);

    float base = army->scale();
    auto scaleTo = [&](float scale) {
        return act::ease(Ease::QuintOut, act::scaleTo(0.25f * _pace, scale * base));
    };
    army->run(act::sequence({scaleTo(1.2f), scaleTo(1)}));
}

void cTipMerge::next() {
    constexpr int kTopMerge = 4;
    ++_level;
    if (_stopLevel >= 1 && _level == _stopLevel) return;
    if (_level > kTopMerge) _level = 1;
    runMerge();
}

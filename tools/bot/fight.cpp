#include "tools/bot/fight.h"

#include <algorithm>
#include <cstdlib>
#include <map>
#include <vector>

#include "engine/base/text.h"
#include "engine/scene/input.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/card_roller_node.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/result/game_stats.h"
#include "game/battle/spells/gp_item_list.h"
#include "game/battle/units/hero.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/screens/lobby/lobby.h"
#include "host/find_node.h"
#include "host/run.h"
#include "host/script.h"
#include "tools/bot/options.h"

static cArmyData& armyOf(const std::string& id) {
    return *armies().getArmy(id);
}

static void drag(CardTouch& cards, Vec2 from, Vec2 to) {  // in the world
    if (!cards.onTouchBegin(from)) return;
    cards.onTouchMove(to);
    cards.onTouchEnded(to);
}

// --- Spells

static bool heals(const std::string& spell) {
    return spell.starts_with("item_heal");
}

// Null when it would be wasted now.
static cHero* targetFor(const std::string& spell) {
    if (!heals(spell)) return battle().getTeam(1).getHeroFront();
    constexpr int kHurt = 50;  // percent
    cHero* weakest = battle().getTeam(0).getHeroWeakest();
    return weakest && weakest->getHealthPercent() <= kHurt ? weakest : nullptr;
}

static Vec2 placeOf(const cHero& unit) {
    return battle().convertToWorldSpace(unit.position());
}

// The cards of the hand that can be played now.
static std::vector<cCardOnHand*> playable(int type) {
    std::vector<cCardOnHand*> cards;
    const cHeroBarList& hand = *battle().getHeroBarList();
    for (int i = 0; i < hand.getSlotCount(); ++i)
        if (auto* card = hand.getCardOnHand(i); card->isCanPick() && card->getCard().typeCard == type)
            cards.push_back(card);
    return cards;
}

static bool castSpell() {
    for (cCardOnHand* card : playable(cCardLevel::SPELL))
        if (cHero* target = targetFor(card->getCard().id))
            return drag(*battle().getHeroBarList(), card->getPosSlot(), placeOf(*target)), true;
    return false;
}

// Those of the bag are for the moment when enemies stand before the castle.
static bool useBattleItem() {
    constexpr float kNear = 300;
    auto* bar = cGPItemList::of(battle().getNodeUI());
    const cItemSkill* item = bar ? bar->getCurItem() : nullptr;
    cHero* enemy = battle().getTeam(1).getHeroFront();
    if (!item || !enemy || enemy->position().x > kNear) return false;
    cHero* target = targetFor(item->getItemID());
    if (!target) return false;
    if (bar->onTouchBegin(item->owner()->worldPosition())) bar->onTouchEnded(placeOf(*target));
    return true;
}

// --- Merging: whoever merges is whole again

// The two, of those that have this much health left, who gain most by it.
static bool mergeUnits(int most) {
    auto& units = battle().getTeam(0).getListHero();
    cHero *dragged = nullptr, *other = nullptr;
    for (auto& a : units)
        for (auto& b : units) {
            int health = a->getHealthPercent() + b->getHealthPercent();
            if (health > most || !a->isCanMerge() || !b->isCanMerge() ||
                !battle().getDeck().isCanMerge(*a, *b))
                continue;
            most = health - 1;
            dragged = a.get(), other = b.get();
        }
    return dragged && battle().getDeck().checkMerge(*dragged, *other);
}

static bool mergeCardOntoHurt() {
    constexpr int kHurt = 50;  // percent
    for (cCardOnHand* card : playable(cCardLevel::ARMY))
        for (auto& unit : battle().getTeam(0).getListHero())
            if (unit->getHealthPercent() <= kHurt && unit->isCanMerge() &&
                battle().getDeck().isCanMerge(*unit, card->getCard()))
                return drag(*battle().getHeroBarList(), card->getPosSlot(),
                            unit->toWorld({0, unit->getTall() / 2})),
                       true;
    return false;
}

static bool mergeCards() {
    auto cards = playable(cCardLevel::ARMY);
    for (cCardOnHand* dragged : cards)
        for (cCardOnHand* other : cards)
            if (dragged != other && other->getCard().isMergeable(dragged->getCard()))
                return drag(*battle().getHeroBarList(), dragged->getPosSlot(), other->getPosSlot()), true;
    return false;
}

// Those who are hurt, and healthy ones when there is no room for more.
static bool merge() {
    constexpr int kBothHurt = 110, kAny = 200;  // percent, of two
    if (mergeCardOntoHurt() || mergeUnits(kBothHurt)) return true;
    return battle().getArmyLimit()->isFull() && (mergeCards() || mergeUnits(kAny));
}

// --- Cards that become units

// A card that is let go on a cat merges with it, and a crowd gets in its own way.
static bool isFree(Vec2 at) {
    constexpr int kApart = 40;
    return std::ranges::none_of(battle().getTeam(0).getListHero(), [&](auto& unit) {
        return unit->getCenterPos().distanceTo(at) <= unit->getRadius() + kApart;
    });
}

// Fighters in front, the others behind them.
static Vec2 placeFor(const cCardLevel& card) {
    const cArmyData& army = armyOf(card.id);
    bool isFront = army.getRangeAttack(1) == 0 || army.getRangeAttackMelee() > 0;
    Rect field = battle()._rectGame;
    Vec2 at;
    for (int step = 0; step < 40; ++step) {  // further back when it is crowded
        at = {field.maxX() * (isFront ? 0.45f : 0.25f) - 2.5f * float(step),
              field.maxY() * (0.2f + 0.2f * float(std::rand() % 4))};
        if (isFree(at)) break;
    }
    return battle().convertToWorldSpace(at);
}

static void placeCard(const std::string& only) {
    auto cards = playable(cCardLevel::ARMY);
    if (!only.empty()) std::erase_if(cards, [&](cCardOnHand* card) { return card->getCard().id != only; });
    auto best = std::ranges::max_element(cards, {}, &cCardOnHand::getManaCost);
    if (best != cards.end())
        drag(*battle().getHeroBarList(), (*best)->getPosSlot(), placeFor((*best)->getCard()));
}

// As if the player had only this cat. One that is made of two others has to be merged from them.
static void makeUniform(const std::string& cat) {
    std::vector<std::string> sources{cat};
    for (const char* one : HERO_CLASSES)
        for (const char* other : HERO_CLASSES) {
            std::string first = armies().getArmyUsing(one), second = armies().getArmyUsing(other);
            if (first != second && battle().getDeck().getMergeValue(first, second) == cat)
                sources = {first, second};
        }
    const cHeroBarList& hand = *battle().getHeroBarList();
    for (int i = 0; i < hand.getSlotCount(); ++i) {
        cCardLevel card = hand.getCardOnHand(i)->getCard();
        const std::string& source = sources[size_t(i) % sources.size()];
        if (card.typeCard != cCardLevel::ARMY || card.id == cat) continue;
        card.setHeroCard(source, 1);
        hand.getCardOnHand(i)->setCard(card);
    }
}

static bool mergeCardsInto(const std::string& cat) {
    auto cards = playable(cCardLevel::ARMY);
    for (cCardOnHand* dragged : cards)
        for (cCardOnHand* other : cards)
            if (dragged->getCard().id != other->getCard().id &&
                other->getCard().isMergeable(dragged->getCard()) &&
                battle().getDeck().getMergeValue(dragged->getCard().id, other->getCard().id) == cat)
                return drag(*battle().getHeroBarList(), dragged->getPosSlot(), other->getPosSlot()), true;
    return false;
}

// --- Maps that bring their own cards on a belt

static bool playFromBelt() {
    Node* belt = findShown(Loop::scene(), "roller_conveyor/roller");
    if (!belt) return false;
    for (Node* node : belt->children()) {
        auto* card = node->component<cCardRollerNode>(cCardRollerNode::COMPONENT_NAME);
        if (!card) continue;
        cHero* target = card->getCard().armyId().empty() ? targetFor(card->getCard().id) : nullptr;
        if (card->getCard().armyId().empty() && !target) continue;
        Node* face = node->find("touch");
        Input::finger(0, TouchPhase::Began, face->toWorld({face->size().width / 2, face->size().height / 2}));
        Vec2 to = target ? placeOf(*target) : placeFor(card->getCard());
        Input::finger(0, TouchPhase::Moved, to);
        Input::finger(0, TouchPhase::Ended, to);
        break;
    }
    return true;
}

// --- The battle

static void takeTurn(const BotOptions& options) {
    if (playFromBelt()) return;
    if (!options.only.empty()) {
        makeUniform(options.only);
        if (mergeCardsInto(options.only)) return;
    }
    if (castSpell() || useBattleItem()) return;
    if (options.isMerging && !options.isBeginner && merge()) return;
    if (!battle().getArmyLimit()->isFull()) placeCard(options.only);
}

static void tap(Vec2 at) {
    Input::finger(0, TouchPhase::Began, at);
    play(0.1);
    Input::finger(0, TouchPhase::Ended, at);
    play(0.4);
}

static void tap(const char* button) {
    if (Node* node = findShown(Loop::scene(), button))
        tap(node->toWorld({node->size().width / 2, node->size().height / 2}));
}

// Past all that is announced.
static void returnToLobby() {
    constexpr int kPatience = 200;
    for (int taps = 0; !sLobby::getInstance(); ++taps) {
        if (taps == kPatience) fail("no way back to the lobby");
        tap(taps % 2 ? Vec2{400, 240} : Vec2{60, 120});
        if (!sLobby::getInstance()) tap("btnConfirm");  // after the arena
        if (taps % 4 == 3) Input::key({Key::Back}, true), Input::key({Key::Back}, false);
    }
}

static bool hasCard() {
    const cHeroBarList& hand = *battle().getHeroBarList();
    for (int i = 0; i < hand.getSlotCount(); ++i)
        if (!hand.getCardOnHand(i)->isCardNone()) return true;
    return false;
}

// Who has come nearest is held to be the one.
class CastleHits {
public:
    void look() {
        double health = std::max(0.f, castle().getHealth()), lost = _health - health;
        _health = health;
        const cHero* enemy = battle().getTeam(1).getHeroFront();
        if (lost > 0 && enemy)
            _by[format("%s/%d", enemy->getInfo().id.c_str(), enemy->getGroupId() + 1)] += lost;
    }

    std::string list() const {
        std::string text;
        for (auto& [enemy, lost] : _by)
            text += format(text.empty() ? "%s:%.0f" : " %s:%.0f", enemy.c_str(),
                           100 * lost / castle().getMaxHealth());
        return text;
    }

private:
    static const cCastle& castle() { return *battle().getTeam(0).getCastle(); }

    double _health = castle().getHealth();
    std::map<std::string, double> _by;
};

Outcome fight(const BotOptions& options) {
    constexpr float kTooLong = 1800;
    constexpr int kWhole = 95;  // percent
    while (!cGameView::_gameViewInstance || !battle().isPlaying()) play(0.5);
    if (options.level) battle().getDeck()._isEnableExpUp = false;  // whoever is measured stays as they are
    const cCastle& castle = *battle().getTeam(0).getCastle();
    CastleHits hits;
    float lastWhole = 0, lastCard = 0;
    while (!battle().isEndGame() && battle()._timePlayed < kTooLong) {
        if (castle.getHealthPercent() >= kWhole) lastWhole = battle()._timePlayed;
        if (hasCard()) lastCard = battle()._timePlayed;
        battle().isPause() ? tap("btnNext") : takeTurn(options);  // endless battles ask now and then
        play((options.isBeginner ? 3 : 1) * (0.6 + 0.1 * (std::rand() % 9)));
        hits.look();
    }
    if (!battle().isEndGame()) battle().endGame(cGameView::LOST, true);
    const float end = battle()._timePlayed;
    const double left = 100.0 * std::max(0.f, castle.getHealth()) / castle.getMaxHealth();
    Outcome outcome{
        battle().getGameStats().getEndGameState(), end, left, end - lastWhole, end - lastCard, hits.list()};
    returnToLobby();
    return outcome;
}

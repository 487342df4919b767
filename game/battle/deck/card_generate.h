// Draws the cards of one battle's hand, and knows what merges into what there.
#pragma once

#include <array>
#include <deque>
#include <string>
#include <vector>

#include "game/battle/deck/card_level.h"

class cHero;
class cStage;

class cCardGenerate {
public:
    void loadArmyBasic();  // the armies and spells that the player takes along
    cCardLevel generateCard();
    std::string drawArmyId();  // any of the player's; empty without one
    void endDeal();            // the first hand doesn't count for the spells' turn

    // --- Spells come in turn, and only one of each kind at a time.
    bool _hasSpells = true;  // else it deals armies alone
    enum RandomSpell { TO_SPELL, TO_ARMY, TO_GOLD, TO_ENEMY };
    static constexpr const char* RANDOM_SPELL = "spell_random";  // shows what it is when it is cast
    int getTypeRandomSpell();
    std::string drawSpell();  // of the player's; empty without one
    void spellPlayed(const std::string& id);
    bool isSpellOut() const { return _spellTurn.isOut; }

    // --- Merging
    int _limitLevelMerge = 5;              // the star that merges no further
    bool _isEnableMergeDifference = true;  // unlike armies may merge, too
    // What two armies merge into; empty when they don't.
    std::string getMergeValue(const std::string& first, const std::string& second) const;
    bool isCanMerge(const cHero& unit, const cCardLevel& card) const;
    bool isCanMerge(const cHero& dragged, const cHero& unit) const;
    bool checkMerge(cHero& unit, const cCardLevel& card) const;  // does it; the caller pays
    bool checkMerge(cHero& dragged, cHero& unit) const;

    // --- Armies learn by being played and merged.
    bool _isEnableExpUp = true;
    bool isLearning(const std::string& armyId) const;       // only whom the player has chosen
    void addExp(const std::string& armyId, int exp) const;  // if so; settled when the battle ends

private:
    // A kind of spell card that comes with every so many draws, but not while one is still in the hand.
    struct Turn {
        bool isDue(int every);
        int count = 0;
        bool isOut = false;
    };

    void addFixedCards(const cStage& stage);
    void addArmies();
    void fillBag();
    cCardLevel drawArmy();
    bool isSameStar(int first, int second) const { return first == second && first != _limitLevelMerge; }

    std::deque<cCardLevel> _fixed;     // of the stage, drawn first
    std::vector<std::string> _armies;  // chosen by the player, the pure classes first
    std::vector<int> _weights;         // of these
    std::deque<std::string> _bag;      // the next armies
    std::vector<std::string> _spells;
    std::array<int, 4> _randomSpell{}, _randomSpellFull{};  // weights of RandomSpell
    Turn _randomTurn, _spellTurn;
};

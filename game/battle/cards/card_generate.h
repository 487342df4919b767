// Draws the cards of the battle's hand, and knows what merges into what.
#pragma once

#include <string>

#include "game/battle/cards/card_level.h"
#include "game/rules/campaign/running_battle.h"

class cHero;

class cCardGenerate {
public:
    static void loadArmyBasic();  // for a new battle: the armies and spells that the player takes along
    static cCardLevel generateCard();
    static std::string drawArmyId();  // any of the player's; empty without one
    static void endDeal();            // the first hand doesn't count for the spells' turn

    // --- Spells come in turn, and only one of each kind at a time.
    enum RandomSpell { TO_SPELL, TO_ARMY, TO_GOLD, TO_ENEMY };
    static constexpr const char* RANDOM_SPELL = "spell_random";  // shows what it is when it is cast
    static int getTypeRandomSpell();
    static std::string drawSpell();  // of the player's; empty without one
    static void spellPlayed(const std::string& id);
    static bool isSpellOut();

    // --- Merging
    // What two armies merge into; empty when they don't.
    static std::string getMergeValue(const std::string& first, const std::string& second);
    static bool isCanMerge(const cHero& unit, const cCardLevel& card);
    static bool isCanMerge(const cHero& dragged, const cHero& unit);
    static bool checkMerge(cHero& unit, const cCardLevel& card);  // does it; the caller pays
    static bool checkMerge(cHero& dragged, cHero& unit);

    static inline bool& _isEnableExpUp = RunningBattle::earnsExp;  // armies gain experience in battle
    static inline int _limitLevelMerge = 5;                        // the star that merges no further
    static inline bool _isEnableMergeDifference = true;            // unlike armies may merge, too
};

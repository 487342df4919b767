// Draws the cards of the battle's hand.
#pragma once

class cCardGenerate {
public:
    static inline bool _isEnableExpUp = false;  // armies gain experience in battle
};

// Draws the cards of the battle's hand.
#pragma once

class cCardGenerate {
public:
    static inline bool _isEnableExpUp = false;           // armies gain experience in battle
    static inline int _limitLevelMerge = 5;              // the star that merges no further
    static inline bool _isEnableMergeDifference = true;  // unlike armies may merge, too
};

// Draws the cards of the battle's hand.
#pragma once

#include <string>

class cCardGenerate {
public:
    // What two armies merge into; empty when they don't.
    static std::string getMergeValue(const std::string& first, const std::string& second) {
        return first == second ? first : "";
    }

    static inline bool _isEnableExpUp = false;           // armies gain experience in battle
    static inline int _limitLevelMerge = 5;              // the star that merges no further
    static inline bool _isEnableMergeDifference = true;  // unlike armies may merge, too
};

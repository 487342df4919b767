// A downloaded account that waits for the player's word.
#pragma once

#include <string>

struct cDataSync {
    std::string userId;
    std::string data;  // a cloud copy, see cDataBase
};

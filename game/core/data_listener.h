// The save-set callbacks of one screen, which registers them in its onEnter and removes them in its onExit.
#pragma once

#include <functional>
#include <vector>

#include "game/core/data_set.h"

class cDataListener {
public:
    cDataListener() = default;
    cDataListener(const cDataListener&) = delete;
    ~cDataListener() { onExit(); }

    void addDBListener(int index, std::function<void()> callback);  // of eDataSet
    void onExit();                                                  // removes them all

private:
    std::vector<Ref<cDatasetListener>> _listeners;
};

/*
 * Registers callbacks with save sets and keeps each one, so that onExit can take them off again.
 */
#include "game/core/data_listener.h"

#include "game/core/data_base.h"

void cDataListener::addDBListener(int index, std::function<void()> callback) {
    cDataSet* set = cDataBase::getTable(index);
    if (!set) return;
    _listeners.push_back(makeRef<cDatasetListener>(index, std::move(callback)));
    set->addListener(_listeners.back());
}

void cDataListener::onExit() {
    // The table exists, because addDBListener keeps no listener for an index without one.
    for (auto& listener : _listeners) cDataBase::getTable(listener->getDbIdx())->removeListener(listener);
    _listeners.clear();
}

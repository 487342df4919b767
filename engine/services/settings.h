// Small values that outlive the game, by key. What is written in one tick is kept whole or not at all.
#pragma once

#include <cstdint>
#include <string>

#include "engine/services/service.h"

class Settings : public Service<Settings> {
public:
    enum class State {
        Ready,
        Repaired,  // damage has cost some of them; the rest is here. Until endRepair(), also after a restart
        InUse,     // another process has them
        Closed,    // the disk refuses: it is full, or may not be written to
    };
    // Without them all values are missing, and nothing is kept until reopen() has brought them.
    virtual State state() { return State::Ready; }
    virtual void reopen() {}
    virtual void endRepair() {}  // the game has seen to what is missing

    virtual std::string text(const std::string& key, const std::string& otherwise = "") = 0;
    virtual int64_t number(const std::string& key, int64_t otherwise = 0) = 0;
    virtual bool flag(const std::string& key, bool otherwise = false) = 0;
    virtual void setText(const std::string& key, const std::string& value) = 0;
    virtual void setNumber(const std::string& key, int64_t value) = 0;
    virtual void setFlag(const std::string& key, bool value) = 0;
    virtual void remove(const std::string& key) = 0;

    virtual bool commit() = 0;  // the loop calls it at the end of each tick; false when the disk refuses
    // The same, and a power cut can't undo it. Takes longer: for what the player pays for.
    virtual bool commitForSure() { return commit(); }
    virtual bool isRefused() const { return false; }  // the last commit was: nothing is kept for now
    // The loop's event for when the disk begins to refuse.
    static constexpr const char* kRefused = "settings_refused";

    static Settings& own();
};

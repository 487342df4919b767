// Settings in an SQLite file. All are read at once; what was written since goes there with commit().
#pragma once

#include <set>
#include <unordered_map>

#include "engine/services/settings.h"

struct sqlite3;

class StoredSettings : public Settings {
public:
    explicit StoredSettings(const std::string& path);  // ":memory:" keeps nothing
    ~StoredSettings() override;
    StoredSettings(const StoredSettings&) = delete;

    State state() override { return _state; }
    void reopen() override;
    void endRepair() override;

    std::string text(const std::string& key, const std::string& otherwise) override;
    int64_t number(const std::string& key, int64_t otherwise) override;
    bool flag(const std::string& key, bool otherwise) override;
    void setText(const std::string& key, const std::string& value) override;
    void setNumber(const std::string& key, int64_t value) override;
    void setFlag(const std::string& key, bool value) override;
    void remove(const std::string& key) override;
    bool commit() override;
    bool commitForSure() override;
    bool isRefused() const override { return _isRefused; }

private:
    bool open();
    void close();
    bool run(const char* sql);
    int read();
    bool write();
    bool writeChanges();
    bool repair();
    void readRows();
    bool writeRescued();
    void finishRepair();

    static constexpr const char* kRepairedMark = "settings_repaired";

    std::string _path;
    State _state = State::Closed;
    bool _isRefused = false;
    sqlite3* _database = nullptr;
    std::unordered_map<std::string, std::string> _values;
    std::set<std::string> _changed;  // keys
};

#include "engine/services/settings.h"

#include <sqlite3.h>

#include <charconv>
#include <cstdio>

#include "engine/base/log.h"
#include "engine/services/files.h"
#include "engine/services/stored_settings.h"

Settings& Settings::own() {
    static StoredSettings settings(Files::get().ownFolder() + "settings.db");
    return settings;
}

// One SQL command with its bound values, which must outlive it.
class Statement {
public:
    Statement(sqlite3* database, const char* sql) {
        sqlite3_prepare_v2(database, sql, -1, &_statement, nullptr);
    }
    ~Statement() { sqlite3_finalize(_statement); }
    Statement(const Statement&) = delete;

    void bind(int place, const std::string& text) {
        sqlite3_bind_text64(_statement, place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
    }
    void bind(int place, int number) { sqlite3_bind_int(_statement, place, number); }
    int step() { return sqlite3_step(_statement); }
    void restart() { sqlite3_reset(_statement); }
    std::string text(int column) {
        auto* start = reinterpret_cast<const char*>(sqlite3_column_text(_statement, column));
        return start ? std::string(start, size_t(sqlite3_column_bytes(_statement, column))) : "";
    }

private:
    sqlite3_stmt* _statement = nullptr;
};

StoredSettings::StoredSettings(const std::string& path) : _path(path) {
    reopen();
}

StoredSettings::~StoredSettings() {
    close();
}

void StoredSettings::reopen() {
    close();
    _values.clear();
    _changed.clear();
    int problem = read();
    if (problem == SQLITE_OK) {
        _state = State::Ready;
        return;
    }
    logWarning("can't read %s: %s", _path, sqlite3_errstr(problem));
    if (problem == SQLITE_CORRUPT || problem == SQLITE_NOTADB) return repair();
    _state = problem == SQLITE_BUSY ? State::InUse : State::Closed;
    close();  // what was not read must not be written over
    _values.clear();
}

// The file stays locked while it is open: two games would both spend what it holds.
bool StoredSettings::open() {
    sqlite3_open(_path.c_str(), &_database);
    sqlite3_busy_timeout(_database, 2000);
    return run(
        "PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
        "CREATE TABLE IF NOT EXISTS settings(key TEXT PRIMARY KEY, value TEXT);"
        "BEGIN IMMEDIATE; COMMIT");
}

void StoredSettings::close() {
    sqlite3_close(_database);
    _database = nullptr;
}

bool StoredSettings::run(const char* sql) {
    return sqlite3_exec(_database, sql, nullptr, nullptr, nullptr) == SQLITE_OK;
}

// Answers with SQLITE_OK, or with what is wrong.
int StoredSettings::read() {
    if (!open()) return sqlite3_errcode(_database);
    Statement check(_database, "PRAGMA integrity_check(1)");  // also of pages that only writing needs
    if (check.step() != SQLITE_ROW) return sqlite3_errcode(_database);
    if (check.text(0) != "ok") return SQLITE_CORRUPT;
    Statement rows(_database, "SELECT key, value FROM settings");
    int result;
    while ((result = rows.step()) == SQLITE_ROW) _values[rows.text(0)] = rows.text(1);
    return result == SQLITE_DONE ? SQLITE_OK : result;
}

// What can still be read goes on in a new file. Row by row, so that a damaged page takes only its own with
// it.
void StoredSettings::repair() {
    constexpr int kMostRows = 100'000;
    {
        Statement row(_database, "SELECT key, value FROM settings WHERE rowid = ?");
        for (int number = 1; number <= kMostRows; ++number) {
            row.bind(1, number);
            if (row.step() == SQLITE_ROW) _values[row.text(0)] = row.text(1);
            row.restart();
        }
    }
    close();
    for (const char* part : {"", "-wal", "-shm"})
        std::rename((_path + part).c_str(), (_path + ".damaged" + part).c_str());
    for (auto& [key, value] : _values) _changed.insert(key);
    _state = open() && commit() ? State::Repaired : State::Closed;
    if (_state == State::Closed) close();
}

std::string StoredSettings::text(const std::string& key, const std::string& otherwise) {
    auto found = _values.find(key);
    return found == _values.end() ? otherwise : found->second;
}

int64_t StoredSettings::number(const std::string& key, int64_t otherwise) {
    std::string digits = text(key, "");
    int64_t value;
    auto read = std::from_chars(digits.data(), digits.data() + digits.size(), value);
    return read.ec == std::errc() ? value : otherwise;
}

bool StoredSettings::flag(const std::string& key, bool otherwise) {
    return number(key, otherwise) != 0;
}

void StoredSettings::setText(const std::string& key, const std::string& value) {
    auto [place, isNew] = _values.try_emplace(key);
    if (!isNew && place->second == value) return;
    place->second = value;
    _changed.insert(key);
}

void StoredSettings::setNumber(const std::string& key, int64_t value) {
    setText(key, std::to_string(value));
}

void StoredSettings::setFlag(const std::string& key, bool value) {
    setNumber(key, value);
}

void StoredSettings::remove(const std::string& key) {
    if (_values.erase(key)) _changed.insert(key);
}

bool StoredSettings::commit() {
    if (_changed.empty()) return true;
    if (run("BEGIN IMMEDIATE") && writeChanges() && run("COMMIT")) {
        _changed.clear();
        return true;
    }
    warnOnce("can't keep the settings: %s", _database ? sqlite3_errmsg(_database) : "no file");
    run("ROLLBACK");
    return false;  // the next commit tries again
}

bool StoredSettings::commitForSure() {
    run("PRAGMA synchronous = FULL");
    bool isKept = commit();
    run("PRAGMA synchronous = NORMAL");
    return isKept;
}

bool StoredSettings::writeChanges() {
    for (const std::string& key : _changed) {
        auto found = _values.find(key);
        bool removed = found == _values.end();
        Statement change(_database, removed ? "DELETE FROM settings WHERE key = ?"
                                            : "INSERT INTO settings VALUES(?, ?)"
                                              "ON CONFLICT(key) DO UPDATE SET value = excluded.value");
        change.bind(1, key);
        if (!removed) change.bind(2, found->second);
        if (change.step() != SQLITE_DONE) return false;
    }
    return true;
}

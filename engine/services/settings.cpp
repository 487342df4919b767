#include "engine/services/settings.h"

#include <sqlite3.h>

#include <charconv>
#include <cstdio>
#include <filesystem>

#include "engine/base/log.h"
#include "engine/services/files.h"
#include "engine/services/stored_settings.h"

Settings& Settings::own() {
    static StoredSettings settings(Files::get().ownFolder() + "settings.db");
    return settings;
}

namespace {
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
}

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
    finishRepair();
    int problem = read();
    if (problem == SQLITE_CORRUPT || problem == SQLITE_NOTADB) {
        logWarning("%s is damaged: %s", _path, sqlite3_errstr(problem));
        problem = repair() ? read() : SQLITE_CANTOPEN;
    }
    if (problem == SQLITE_OK) {
        _state = _values.contains(kRepairedMark) ? State::Repaired : State::Ready;
        return;
    }
    logWarning("can't read %s: %s", _path, sqlite3_errstr(problem));
    _state = problem == SQLITE_BUSY ? State::InUse : State::Closed;
    close();  // what was not read must not be written over
    _values.clear();
    _changed.clear();
}

static constexpr const char* kTable =
    "CREATE TABLE IF NOT EXISTS settings(key TEXT PRIMARY KEY, value TEXT);";

// The file stays locked while it is open: two games would both spend what it holds. Its log is emptied early,
// so that little room is enough.
bool StoredSettings::open() {
    sqlite3_open(_path.c_str(), &_database);
    sqlite3_busy_timeout(_database, 2000);
    constexpr const char* kMode =
        "PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
        "PRAGMA wal_autocheckpoint = 50";  // pages
    return run(kMode) && run(kTable) && run("BEGIN IMMEDIATE; COMMIT");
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

// --- Repair. What can still be read goes into a new file, which takes the damaged one's place only when it
// is whole and on the disk. There is a moment without the file itself, but none without all that it held.

static const std::string kDamaged = ".damaged", kRescued = ".rescued", kLog = "-wal";

static bool exists(const std::string& path) {
    std::error_code problem;
    return std::filesystem::exists(path, problem);
}

static bool move(const std::string& from, const std::string& to) {
    return std::rename(from.c_str(), to.c_str()) == 0;
}

bool StoredSettings::repair() {
    readRows();
    close();
    setFlag(kRepairedMark, true);
    if (!writeRescued()) return false;
    std::remove((_path + kDamaged + kLog).c_str());  // an earlier one's
    move(_path, _path + kDamaged);
    finishRepair();
    _values.clear();
    return true;
}

// Row by row, so that a damaged page takes only its own with it.
void StoredSettings::readRows() {
    constexpr int kMostRows = 100'000;
    _values.clear();
    Statement row(_database, "SELECT key, value FROM settings WHERE rowid = ?");
    for (int number = 1; number <= kMostRows; ++number) {
        row.bind(1, number);
        if (row.step() == SQLITE_ROW) _values[row.text(0)] = row.text(1);
        row.restart();
    }
}

bool StoredSettings::writeRescued() {
    const std::string path = _path + kRescued;
    for (const char* part : {"", "-journal"})
        std::remove((path + part).c_str());  // of a repair that was killed
    for (auto& [key, value] : _values) _changed.insert(key);
    sqlite3_open(path.c_str(), &_database);
    bool isWhole = run(kTable) && commit();
    close();
    _changed.clear();
    return isWhole;
}

// Also at the next start, if the game was killed meanwhile.
void StoredSettings::finishRepair() {
    if (exists(_path)) return;
    if (exists(_path + kRescued)) {
        move(_path + kLog, _path + kDamaged + kLog);  // it would be taken for the new file's
        move(_path + kRescued, _path);
    } else if (move(_path + kDamaged, _path)) {  // an older game was killed in its repair
        move(_path + kDamaged + kLog, _path + kLog);
    }
}

void StoredSettings::endRepair() {
    remove(kRepairedMark);
    _state = State::Ready;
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
    // The log may have taken the last room: what it holds fits into the file.
    _isRefused = !write() && !(run("PRAGMA wal_checkpoint(RESTART)") && write());
    if (!_isRefused) _changed.clear();
    return !_isRefused;  // the next commit tries again
}

bool StoredSettings::commitForSure() {
    run("PRAGMA synchronous = FULL");
    bool isKept = commit();
    run("PRAGMA synchronous = NORMAL");
    return isKept;
}

bool StoredSettings::write() {
    bool isWritten = run("BEGIN IMMEDIATE") && writeChanges() && run("COMMIT");
    if (!isWritten) {
        warnOnce("can't write the settings: %s", _database ? sqlite3_errmsg(_database) : "no file");
        run("ROLLBACK");
    }
    return isWritten;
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

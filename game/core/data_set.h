// One named group of what the player owns and has done: integers and texts by key.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <variant>

#include "engine/base/object.h"
#include "game/core/json.h"
#include "game/core/listener_list.h"

// Hears every change of one set that is not silent. Screens use cDataListener.
class cDatasetListener : public Object {
public:
    cDatasetListener(int index, std::function<void()> callback)
        : _callback(std::move(callback)), _dbIdx(index) {}

    int getDbIdx() const { return _dbIdx; }
    void setDbIdx(int index) { _dbIdx = index; }

    std::function<void()> _callback;

private:
    int _dbIdx;
};

class cDataSet {
public:
    explicit cDataSet(std::string name) { init(std::move(name)); }
    void init(std::string name);

    int getSize() const { return int(_values.size()); }
    int getInt(std::string_view key, int otherwise = 0) const;
    bool getBool(std::string_view key, bool otherwise = false) const;  // true only for a stored 1
    std::string getString(std::string_view key) const;

    // `save` writes the whole set, so of many changes only the last one should ask for it.
    void setInt(std::string_view key, int value, bool save = true, bool silent = false);
    void setBool(std::string_view key, bool value) { setInt(key, value); }
    void updateString(std::string_view key, std::string_view text, bool save = true);
    // Stops at the ends of int.
    void updateIncreaseInt(std::string_view key, int64_t delta, bool save = true);
    void clear();  // also what is stored; tells nobody

    void addListener(cDatasetListener* listener) { _listeners.add(listener); }
    void removeListener(cDatasetListener* listener) { _listeners.removeFirst(listener); }
    void callBackRefesh();  // as if something had changed

    void loadJson(const ulo::Json& defaults);  // only keys that the set doesn't hold yet
    void load();                               // from the settings
    void loadData(std::string_view text);
    void save();
    std::string getDataStr() const;  // as it is stored

    // When off, only save() writes.
    bool getIsAutoSave() const { return _isAutoSave; }
    void setIsAutoSave(bool on) { _isAutoSave = on; }

private:
    friend class cDataBase;
    using Value = std::variant<int, std::string>;

    void put(std::string_view key, Value value);
    void changed(bool save, bool silent);
    std::string text() const;

    std::map<std::string, Value, std::less<>> _values;
    ListenerList<Ref<cDatasetListener>> _listeners;
    std::string _name;
    bool _isAutoSave = true;
    bool _mayWrite = true;
};

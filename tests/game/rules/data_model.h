// The data model over tables that a test writes down itself.
#pragma once

#include <gtest/gtest.h>

#include "engine/services/stored_settings.h"
#include "game/core/data_base.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/goods/unit_content.h"
#include "tests/game/core/given_files.h"

class DataModel : public testing::Test {
protected:
    DataModel() {
        table("game_init", R"({
            "level_up_points": "3", "attr_points_require": "1+1^1", "gold_reset_attr": "10+10",
            "gem_price_unlock": [100, 200, 300],
            "army_evovle_require": {"card_requires": [50], "gold_requires": [150000], "level_requires": [30]},
            "daily_quest_gift": "chest:silver_chest:1",
            "army_exp_upgrade": {"exp_require": "50+50^1", "exp_upgrade_gains": [10, 20, 30, 40, 50]},
            "skills_upgrade": [[{"gold": 1}, {"exp": 7, "gold": 100, "card": 3}, {"gold": 200, "card": 5}],
                               [{}, {"gold": 300}, {}]]})");
        table("user_level",
              R"({"exp_require": "1000", "exp_gains": {"army_level_up": 5, "army_unlock": "20+10"}})");
    }
    ~DataModel() override {
        forget();
        ReleasePool::drain();
    }

    void table(const std::string& name, const std::string& json) {
        files.addScrambled("jsons/" + name + ".ulo", json);
    }
    // A file with all that a unit needs; `more` adds keys, which win over these.
    void unit(const std::string& path, const std::string& id, const std::string& more = "") {
        files.files["jsons/" + path] =
            "{" + more + (more.empty() ? "" : ",") + R"("id": ")" + id +
            R"(", "render": "cat", "range_vision": 300, "speed": 60, "health": [1000, 2000, 3000, 4000, 5000],
                "armor": [0, 0, 0, 0, 0], "speed_attack": [100, 100, 100, 100, 100]})";
    }
    void army(const std::string& id, const std::string& more = "", const std::string& classKey = "fighter") {
        unit("armies/" + id + ".json", id, more);
        armies[classKey] += (armies[classKey].empty() ? "\"armies/" : ",\"armies/") + id + ".json\"";
    }
    void enemy(const std::string& id, const std::string& more = "") {
        unit("orcs/" + id + ".json", id, more);
        enemies += (enemies.empty() ? "\"" : ",\"") + id + ".json\"";
    }
    void text(const std::string& file, const std::string& id, const std::string& words) {
        std::string& xml = texts[file];
        xml += "<text id=\"" + id + "\" eng=\"" + words + "\"/>";
        files.files["text/" + file + ".xml"] = "<params>" + xml + "</params>";
    }

    // As the game starts; again, as it restarts with the same saves.
    void start() {
        std::string classes;
        for (auto& [classKey, list] : armies)
            classes += (classes.empty() ? "\"" : ",\"") + classKey + "\": [" + list + "]";
        table("armies", "{" + classes + "}");
        table("orcs", "[" + enemies + "]");
        forget();
        cSingleton<cDataBase>::GetInstance()->load();
        balance().load();
    }

    static void forget() {
        DroppedAtReload::dropAll();
        cSingleton<cDataJson>::DeleteInstance();
        cSingleton<cDataCSV>::DeleteInstance();
        cSingleton<cText>::DeleteInstance();
    }
    static cArmyListData& list() { return *balance().armyList(); }
    static cArmyData& get(const std::string& id) { return *list().getArmy(id); }
    static cDataSet& saved(int set) { return *cDataBase::getTable(set); }

    GivenFiles files;
    std::map<std::string, std::string> armies, texts;
    std::string enemies;
    StoredSettings settings{":memory:"};
    Replace<Settings> settingsInPlace{settings};
};

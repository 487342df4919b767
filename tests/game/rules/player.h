// A player over tables that a test writes down, on a running scene, so that all can be heard that the profile
// says.
#pragma once

#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "engine/widgets/text.h"
#include "game/core/utils.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_profiler.h"
#include "tests/game/rules/data_model.h"
#include "tests/game/sdk.h"

class Player : public DataModel {
protected:
    Player() {
        for (const char* missing : {"gold", "diamond", "crystal", "material", "fragment"})
            text("text", std::string("txt_not_enough_") + missing, missing);
        setNow(1000);
        Loop::switchTo(make<Scene>());
        Loop::tick();
        for (const char* name :
             {"gold_added", "gold_reduce", "diamond_added", "diamond_reduce", "exp_acquire", "level_up_exp",
              "UpdateNotifyUserLevel", "NotifyListener", "update_slot_train", "RefeshMaterial"}) {
            Loop::scene()->listen(name, [this](const Event& event) {
                _heard += std::string(event.name) + " " + std::string(event.text);
                if (event.number) _heard += std::to_string(event.number);
                _heard += _heard.ends_with(" ") ? "" : " ";
            });
        }
    }
    ~Player() override {
        Loop::reset();
        Clock::setUnixTime({});
    }

    // Cells with commas stand in single quotes, as in the sources.
    void sheet(const std::string& name, std::string csv) {
        csv = cUtils::replaceString(cUtils::replaceString(csv, "\"", "\"\""), "'", "\"");
        files.addScrambled("data/" + name + ".csv", csv);
    }
    void own(const std::string& goods) {  // "money:gold:100|gem:ruby:3"
        for (auto& good : cListUnitContent(goods)._list) good.acquire();
        heard();
    }
    static void setNow(int gameSeconds) {
        Clock::setUnixTime(double(cUtils::MILLISECONDS_OF_1_1_2010 + gameSeconds));
    }
    // Since the last call: events with what they carry, and what the player was told.
    std::string heard() { return std::exchange(_heard, ""); }
    static std::string told() {
        std::string words;
        if (Node* messages = Loop::scene()->child("EffectSpamText")) {
            for (auto& message : messages->children()) words += static_cast<Text&>(*message).text();
            messages->removeFromParent();
        }
        return words;
    }

    static cCastleObj& castle() { return *cSingleton<cCastleObj>::GetInstance(); }

    Sdk sdk;

private:
    std::string _heard;
    Replace<Bridge> _bridge{sdk};
};

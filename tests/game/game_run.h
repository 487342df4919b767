// The whole game as a host runs it: on its packed assets, with a player, a scripted SDK and a backend that
// answers when told to.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <fstream>
#include <memory>
#include <string>
#include <typeinfo>
#include <vector>

#include "engine/app.h"
#include "engine/base/clock.h"
#include "engine/scene/input.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "engine/services/audio.h"
#include "engine/services/device.h"
#include "engine/services/http.h"
#include "engine/services/stored_settings.h"
#include "engine/widgets/widget.h"
#include "game/battle/boosts/game_speed_ui.h"
#include "game/core/singleton.h"
#include "game/core/sound.h"
#include "game/rules/server/http_server.h"
#include "game/screens/arena/dialog_battle_pass.h"
#include "game/screens/gifts/dialog_daily_bonus.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/shop/dialog_chest_free.h"
#include "game/screens/shop/dialog_special.h"
#include "game/services/qmx_ad_reward.h"
#include "game/ui/scene.h"
#include "game/ui/scene_system.h"
#include "tests/game/sdk.h"
#include "tests/game_folder.h"

class Backend : public Http {
public:
    void send(HttpRequest request, std::function<void(const HttpReply&)> reply) override {
        requests.push_back(std::move(request));
        _replies.push_back(std::move(reply));
    }
    void answer(const std::string& body) { answer(requests.size() - 1, body); }  // to the last request
    void answer(size_t request, const std::string& body) {
        _replies[request]({true, 200, body, "", requests[request].tag});
    }
    void fail() { _replies.back()({false, 0, "", "no connection", requests.back().tag}); }

    std::vector<HttpRequest> requests;

private:
    std::vector<std::function<void(const HttpReply&)>> _replies;
};

class Loudspeaker : public Audio {
public:
    int play(const std::string& path, bool, float) override { return start(path); }
    int playMusic(const std::string& path, bool, float) override { return start(path); }
    void stop(int id) override { log += "stop " + std::to_string(id) + "\n"; }
    void pause(int id) override { log += "pause " + std::to_string(id) + "\n"; }
    void resume(int id) override { log += "resume " + std::to_string(id) + "\n"; }
    void stopAll() override { log += "silence\n"; }
    void pauseAll() override { isPaused = true; }
    void resumeAll() override { isPaused = false; }

    std::string log;
    bool isPaused = false;

private:
    int start(const std::string& path) {
        log += path + "\n";
        return _last++;
    }
    int _last = 0;
};

class Phone : public Device {
public:
    std::string code = "en", opened;
    bool hasLeft = false;

    std::string language() override { return code; }
    void openUrl(const std::string& address) override { opened = address; }
    void keepAwake(bool) override {}
    void vibrate(float) override {}
    void showKeyboard(bool, const Rect&) override {}
    void copyText(const std::string&) override {}
    void leaveApp() override { hasLeft = true; }
};

class GameRun : public testing::Test {
protected:
    // The lessons that come to every player.
    static constexpr const char* LEARNT =
        "ShowTutGetGift:1;ShowTutGetQuest:1;ShowTutPlayCampaign:1;ShowTutUpgradeSkill:1;ShowTutGetChest:1;"
        "ShowTutGetSpell:1;";

    GameRun() {
        DroppedAtReload::dropAll();  // what tests without a run have left
        Clock::setSteadySeconds(0);
        Clock::setUnixTime(1'800'000'000);
        cDialogDailyBonus::_isAutoShow = false;  // nothing lies over the lobby
        cDialogChestFree::_isShowedChestFree = cDialogChestFree::_isShowedChestArmy = true;
        cDialogSpecial::_isShowed = true;
        cDialogBattlePass::_isShowed = true;
        settings.setText("db_misc", LEARNT);
    }
    ~GameRun() override {
        Loop::reset();
        DroppedAtReload::dropAll();
        Clock::setSteadySeconds({});
        Clock::setUnixTime({});
        cHttpServer::_baseUrl.clear();
        cSceneSystem::_curSceneID = -1;
        sLobby::_defaultDialog = sLobby::NONE;
        cGameSpeedUI::_lastIsSpeedUp = false;
        qmxAdReward::_isSkipAds = qmxAdReward::_isShowedInter = false;
        qmxAdReward::_timeShowInter = 0;
        cSound::_isSoundEnable = cSound::_isMusicEnable = true;
        cSound::_musicPlayingId = -1;
        std::ifstream errors("/dev/stderr");  // held back by tests/held_errors.cpp
        for (std::string line; std::getline(errors, line);)
            if (line.find(".csb: \"") != line.npos) ADD_FAILURE() << line;
    }

    void launch() {
        app.reset(createApp());
        app->launched();
        cHttpServer::_baseUrl = "https://backend.test/";  // whichever the release has
    }
    void reachLobby() {
        settings.setText("db_stage_level", "Stage_1:3;");
        launch();
        ASSERT_EQ(wait(5), "sLogo sSplashScreen sLobby");
        closeNews();
    }
    void closeNews() {  // one brings the next
        for (; !cDialog::_dialogList.empty(); wait(0.05)) cDialog::_dialogList.back()->close();
    }

    // Lets time pass, and names the scenes that came.
    std::string wait(double seconds) {
        std::string scenes;
        for (long ticks = std::lround(seconds * 60); ticks > 0; --ticks) {
            Ref<Scene> before = Loop::scene();
            Clock::setSteadySeconds(Clock::steadySeconds() + 1.0 / 60);
            Loop::tick();
            if (Loop::scene() != before) scenes += (scenes.empty() ? "" : " ") + sceneName();
        }
        return scenes;
    }
    static std::string sceneName() {
        const Scene& scene = *Loop::scene();
        std::string name = typeid(scene).name();  // "5sLogo"
        return name.substr(name.find('s'));
    }
    static void click(Node* ui, const std::string& path) {
        auto* button = ui->find<Widget>(path);
        ASSERT_TRUE(button);
        for (Node* node = button; node; node = node->parent())
            ASSERT_TRUE(node->isVisible()) << path << " is out of sight";
        button->click();
    }
    static void drag(Vec2 from, Vec2 to) {
        Input::finger(0, TouchPhase::Began, from);
        Input::finger(0, TouchPhase::Moved, to);
        Input::finger(0, TouchPhase::Ended, to);
    }
    static void tap(Node* node) { drag(node->worldPosition(), node->worldPosition()); }
    static bool isSeen(const Node* in, const std::string& picture) {
        return in->isVisible() &&
               (in->picture() == picture ||
                std::ranges::any_of(in->children(), [&](auto& child) { return isSeen(child, picture); }));
    }
    static Node* ui() { return static_cast<sScene*>(Loop::scene())->getUI(); }  // of all but the battle
    static void back() {
        Input::key({Key::Back}, true);
        Input::key({Key::Back}, false);
    }

    StoredSettings settings{":memory:"};
    Sdk sdk;
    Backend backend;
    Loudspeaker loudspeaker;
    Phone phone;
    std::unique_ptr<App> app;

private:
    GameFolder _folder{"build/assets"};
    Replace<Settings> _settings{settings};
    Replace<Bridge> _bridge{sdk};
    Replace<Http> _http{backend};
    Replace<Audio> _audio{loudspeaker};
    Replace<Device> _device{phone};
};

// `./play grant money:gold:100 pay castle_material:wood:5`: gives and takes goods as the tables write them,
// and prints what that did to the player.
#include <cstdio>
#include <functional>

#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "game/rules/goods/currency.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"
#include "host/run.h"
#include "host/script.h"
#include "host/start.h"

// Does it, and tells what the game said meanwhile.
static void listenTo(const std::function<void()>& deed) {
    Ref<Node> ear = make<Node>();
    Loop::scene()->addChild(ear);
    for (const char* name : {"gold_added", "gold_reduce", "diamond_added", "diamond_reduce", "exp_acquire",
                             "level_up_exp", "UpdateNotifyUserLevel", "NotifyListener", "RefeshMaterial",
                             "army_unlocked", "update_slot_train", "buy_battle_pass", "RefeshSkipAds"}) {
        ear->listen(name, [](const Event& event) {
            std::printf("  %s %s%s\n", std::string(event.name).c_str(), std::string(event.text).c_str(),
                        event.number ? std::to_string(event.number).c_str() : "");
        });
    }
    deed();
    ear->removeFromParent();
    play(1.0 / 60);  // each tick saves
}

static void printPlayer() {
    auto* level = cSingleton<cUserLevel>::GetInstance();
    auto* marks = cSingleton<cUserNotify>::GetInstance();
    for (const Currency& money : Currency::all()) std::printf(" %s %d,", money.id, (player().*money.get)());
    std::printf(" level %d with %d of %d; %d armies to improve%s%s\n", level->getCurLevel(),
                level->getCurExp(), level->getExpRequire(), marks->getNotifyNum(cUserNotify::UNITS),
                marks->isNotifyFeature(cUserNotify::GEMS) ? ", new gems" : "",
                level->hasGiftToClaim() ? ", a gift for the level" : "");
}

static cListUnitContent read(const std::string& text) {
    awaitStart();
    cListUnitContent goods;
    if (goods.load(text) != 1) fail(text + " is no list of goods");
    return goods;
}

static void grant(Words words) {
    cListUnitContent goods = read(words[0]);
    std::printf("granted %s\n", words[0].c_str());
    listenTo([&] {
        for (const cUnitContent& good : goods._list) good.acquire();
    });
    printPlayer();
}

static void pay(Words words) {
    cListUnitContent price = read(words[0]);
    listenTo([&] { std::printf("%s %s\n", price.buyCost() ? "paid" : "can't pay", words[0].c_str()); });
    printPlayer();
}

static const AddStep s_grant(
    {"grant", {"GOODS"}, "gives the player such as money:gold:100|gem:ruby_1:2", grant});
static const AddStep s_pay({"pay", {"GOODS"}, "takes them as a price", pay});

// The hub of the game: the map with its places, the wallet, the tabs.
#pragma once

#include <functional>
#include <string>

#include "game/core/singleton.h"
#include "game/ui/scene.h"

class cAdsLobby;
class cBotBar;
class cCheckSCrollEnable;
class cDailyGiftButton;
class cLocationMapUI;
class cProgressGift;
class cTopBar;
class cUserExpCom;
struct cLobbyPage;

class sLobby : public sScene {
public:
    static sLobby* create() { return make<sLobby>(); }
    bool init();
    void onEnter() override;
    void onExit() override;

    static sLobby* getInstance();  // null while another scene runs

    // Null where the layout lacks them.
    cLocationMapUI* getLocationMapUI() const;
    cBotBar* getBotBar() const;
    cTopBar* getTopBar() const;
    cUserExpCom* getUserExp() const;
    cProgressGift* getProgressGift() const;
    cCheckSCrollEnable* getScrollBarEnable() const;
    // Places that others point at.
    Node* getLocationStartNode() const;
    Node* getLocationEndless() const;

    void loadDailyGift();  // one has been taken

    // --- What was earned elsewhere flies to where it counts; from points in the world
    void updateEffectGiftPoint();
    void updateEffectLevelPoint();
    void updateEffectRankPoint();
    void runEffectGiftPoint(Vec2 start, int count, bool isFromMap);
    void runEffectLevelPoint(Vec2 start, int count);

    bool checkTutorial();                  // the next piece of news, if there is any; see lobby_news.cpp
    void pointAt(const cLobbyPage& page);  // at its place
    bool isBusy() const;                   // something is open, or pointed at
    void whenFree(const std::string& key, std::function<void()> then);  // one thing for each key

    void checkLobbySpecial();    // the button of the packs, while there are any
    void checkSkipAdsSpecial();  // an offer has come, or has been taken
    void checkPushNotify();      // plans reminders
    void checkSyncAccount();     // sends the save to the server
    void onDialogs(bool isSceneShown, bool isWalletShown) override;

    int _giftPointsGained = 0;  // in the last battle, while the player has not seen them

    inline static OfThisRun<int> _lastSyncAccount = 0;  // game time
    enum DefaultDialog { NONE = -1, CHALLENGES, ARENA };
    inline static int _defaultDialog = NONE;  // what the player comes back to

private:
    void hear(std::string_view news);
    void welcome();
    void lightUp(Node* place, Vec2 middle, float after);
    void refreshRules();
    void addBars();
    void wireButton(const std::string& name, std::function<void()> open);
    void addMap();
    void showWayToBattle();
    bool askToLeave();

    Weak<cLocationMapUI> _map;
    Weak<cBotBar> _botBar;
    Weak<cTopBar> _topBar;
    Weak<cUserExpCom> _userExp;
    Weak<cProgressGift> _progressGift;
    Weak<cCheckSCrollEnable> _scrollGuard;
    Weak<cAdsLobby> _ads;
    Weak<cDailyGiftButton> _dailyGift;
    Weak<Node> _light;  // on what has been announced
};

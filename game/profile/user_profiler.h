// The player: wallet, identity and settings. Balances live in the save sets and are read there each time.
#pragma once

#include <memory>
#include <string>

#include "game/core/singleton.h"

class cBlackMarket;
class cShopItem;
class cSkipAds;

class cUserProfiler : public DroppedAtReload {
public:
    cUserProfiler();
    ~cUserProfiler();

    // --- Wallet. Reducing by more than it holds changes nothing.
    int getCurGold() const;
    bool isGoldAvail(int amount) const;
    void reduceGold(int amount);
    void addGold(int amount);
    int getCurDiamond() const;
    void addDiamond(int amount);
    int getCurCrystal() const;
    bool isCrystalAvail(int amount) const;
    void reduceCrystal(int amount);
    void addCrystal(int amount);

    // --- Named counters
    int getNumMisc(const std::string& name) const;
    void setNumMisc(const std::string& name, int value);

    // --- Identity
    std::string getUserId();  // made at first use
    void setUserId(const std::string& id);
    static constexpr const char* kDefaultName = "Anomyous";
    std::string getPlayerName();  // the default name as long as none was chosen
    void setPlayerName(const std::string& name);

    // --- Settings
    bool isVibrate() const { return _isVibrate; }
    void setVibreate(bool on);

    // --- Battle pass
    int getTimeEndBattlePass() const;  // game time, 0 when not set
    void setTimeEndBattlePass();       // 30 days from now

    // --- Clocks, in game seconds but for the server's, which is kept as sent. Not saved.
    int getTimeServerLogin() const { return _timeServerLogin; }
    void setTimeServerLogin(int seconds) { _timeServerLogin = seconds; }
    int getTimeLocalLogin() const { return _timeLocalLogin; }
    void setTimeLocalLogin(int seconds) { _timeLocalLogin = seconds; }
    int getTimeLocalInterrupt() const { return _timeLocalInterrupt; }  // the last move to the background
    void setTimeLocalInterrupt(int seconds) { _timeLocalInterrupt = seconds; }

    // --- What belongs to the player
    cSkipAds* getSkipAds() const { return _skipAds.get(); }
    cShopItem* getShopItem() const { return _shopItem.get(); }
    cBlackMarket* getBlackMarket() const { return _blackMarket.get(); }

private:
    std::string _userId, _playerName;
    bool _isVibrate;
    int _timeServerLogin = 0, _timeLocalLogin = 0, _timeLocalInterrupt = 0;
    std::unique_ptr<cSkipAds> _skipAds;
    std::unique_ptr<cShopItem> _shopItem;
    std::unique_ptr<cBlackMarket> _blackMarket;
};

// The player: wallet, identity and settings. Balances live in the save sets and are read there each time.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/base/object.h"
#include "game/core/singleton.h"

class cBlackMarket;
class cMaterial;
class cShopItem;
class cSkipAds;
class cTraining;

class cUserProfiler : public DroppedAtReload {
public:
    cUserProfiler();
    ~cUserProfiler();

    // --- Wallet. Reducing says whether the wallet held so much; when it did not, nothing has changed.
    int getCurGold() const;
    bool isGoldAvail(int64_t amount) const;
    bool reduceGold(int64_t amount);
    void addGold(int64_t amount);
    int getCurDiamond() const;
    bool isDiamondAvail(int64_t amount) const;
    bool reduceDiamond(int64_t amount);
    void addDiamond(int64_t amount);
    int getCurCrystal() const;
    bool isCrystalAvail(int64_t amount) const;
    bool reduceCrystal(int64_t amount);
    void addCrystal(int64_t amount);

    // --- VIP: points turn into levels 0 to 4; what remains counts towards the next one
    int getCurVipLevel() const;
    int getCurVipPoint() const;
    void addVipPoint(int amount);

    // --- Gift points and named counters
    int getGiftPoint() const;
    void addGiftPoint(int amount);
    void removeGiftPoint(int amount) { addGiftPoint(-amount); }
    int getNumMisc(const std::string& name) const;  // "slot_on_hand" comes from the balance
    void setNumMisc(const std::string& name, int value);
    void addNumMisc(const std::string& name, int64_t amount);

    // --- Identity
    std::string getUserId();  // made at first use
    void setUserId(const std::string& id);
    std::string getUserIdEncode();  // without "player_"
    static std::string getSessionId();
    static void beginSession();  // a new one
    static constexpr const char* kDefaultName = "Anomyous";
    std::string getPlayerName();                            // the default name as long as none was chosen
    static std::string shownName(const std::string& name);  // "Nameless cat" for the default one
    void setPlayerName(const std::string& name);
    static int getRenamePrice();                                // in diamonds
    [[nodiscard]] bool buyPlayerName(const std::string& name);  // tells who can't pay; the same name is free

    // --- Settings
    bool isVibrate() const { return _isVibrate; }
    void setVibreate(bool on);
    bool isEffectDamage() const { return _isEffectDamage; }  // numbers over who is hit
    void setEffectDamge(bool on);

    // --- Battle pass
    int getTimeEndBattlePass() const;  // game time, 0 when not set
    void setTimeEndBattlePass();       // it begins now
    void confirmEndBattlePass();       // begins anew with the server's time if only the device's was known

    // --- The copy of the save on the server, which belongs to the platform account. Without an account the
    // player is told so, except by the silent autoSave().
    void syncAccount();  // sends it; the server decides which copy holds
    void autoSave();
    void reloadAccount();  // asks whether to play on with the server's
    // The server's copy may be the better one: nothing goes over it before the player has chosen.
    static void setSaveDoubtful(bool on);
    static void doubtSaveFromElsewhere();
    static std::string getUserEmail();
    static bool isAutoSyncAcc();  // the lobby may sync by itself
    static void setAutoSyncAcc(bool on);

    // --- Clocks, in game seconds but for the server's, which is kept as sent. Not saved.
    int64_t getTimeServerLogin() const { return _timeServerLogin; }
    void setTimeServerLogin(int64_t seconds) { _timeServerLogin = seconds; }
    int getTimeLocalLogin() const { return _timeLocalLogin; }
    void setTimeLocalLogin(int seconds) { _timeLocalLogin = seconds; }
    int getTimeLocalInterrupt() const { return _timeLocalInterrupt; }  // the last move to the background
    void setTimeLocalInterrupt(int seconds) { _timeLocalInterrupt = seconds; }

    // --- What belongs to the player
    cSkipAds* getSkipAds() const { return _skipAds.get(); }
    cMaterial* getMaterial() const { return _material.get(); }
    cTraining* getTraining() const { return _training.get(); }
    cShopItem* getShopItem() const { return _shopItem.get(); }
    cBlackMarket* getBlackMarket() const { return _blackMarket.get(); }

private:
    std::string _userId, _playerName;
    bool _isVibrate, _isEffectDamage;
    int64_t _timeServerLogin = 0;
    int _timeLocalLogin = 0, _timeLocalInterrupt = 0;
    std::unique_ptr<cSkipAds> _skipAds;
    std::unique_ptr<cMaterial> _material;
    std::unique_ptr<cTraining> _training;
    std::unique_ptr<cShopItem> _shopItem;
    std::unique_ptr<cBlackMarket> _blackMarket;
};

inline cUserProfiler& player() {
    return *cSingleton<cUserProfiler>::GetInstance();
}

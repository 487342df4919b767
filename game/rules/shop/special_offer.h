// Offers for a limited time, such as after lost battles. Each group of them shows one at a time.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/json.h"
#include "game/core/singleton.h"
#include "game/rules/goods/list_unit_content.h"

struct cSale;

struct cSpecialOfferObj {
    std::string id, group;
    int timeEnd;  // game time
};

class cSpecialOffer : public DroppedAtReload {
public:
    // Brings what is due, and takes away what has ended or no longer fits the player.
    void checkSpecial();
    const std::vector<cSpecialOfferObj>& getListSpecial() const {
        return _current;
    }  // the first to end first

    // --- An offer
    static int getTimeAvail(const std::string& id);  // when it ends, in game time
    static bool isBuyedSpecial(const std::string& id);
    // A chest that is sold alone is opened first: its contents are the goods, as long as the offer stays.
    static cSale getSale(const std::string& group, const std::string& id);
    static bool isOnSale(const std::string& groupAndId);
    static void sold(const std::string& groupAndId);
    static void checkBuySpecial(const std::string& group, const std::string& id);  // it has been bought

    // --- Conditions: terms that must all hold, as "stage==10&&army_lock==Knight". Who owns nothing of a kind
    // has 0 of it.
    bool checkCondition(std::string_view condition);

    // --- Campaign battles lost since the last one that was won
    int getLoseContinue() const { return _loseContinue; }
    void setLoseContinue(int count) { _loseContinue = count; }

private:
    const cListUnitContent& openChest(const std::string& offer, const cUnitContent& chest);
    std::string generateSpecial(const ulo::Json& group);
    bool isReady(const ulo::Json& offer);
    bool isStaying(const ulo::Json& group, const std::string& id);
    bool checkEqual(std::string_view term);
    int getConditionValue(std::string_view key) const;

    std::vector<cSpecialOfferObj> _current;
    std::string _offer;  // whose condition is asked
    std::string _army;   // that the condition has named last
    int _loseContinue = 0;

    struct OpenChest {
        int timeEnd = -1;  // of the offer
        cListUnitContent contents;
    };
    std::map<std::string, OpenChest> _openChests;  // by offer
};

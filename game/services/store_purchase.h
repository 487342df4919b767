// Buying with real money, one purchase at a time. What is bought is saved as owed before the store is asked:
// its answer may come when the screen, or even the game, has long been closed.
#pragma once

#include <functional>
#include <string>

class cListUnitContent;
class cUnitContent;

class StorePurchase {
public:
    using Callback = std::function<void()>;

    static void listen();  // to the store's answers, from the start of the game on

    // A waiting overlay stands until the store has answered. The goods are then granted and shown; `bought`
    // runs right after the grant, in this run of the game only, and must not lean on a screen.
    static void buy(const cUnitContent& price, const cListUnitContent& goods, Callback bought);

private:
    static void succeed(const std::string& sku);
    static void fail();

    inline static Callback _bought;
};

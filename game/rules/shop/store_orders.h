// What is sold for real money. An order is written down before the store is asked, so that a late yes is
// honoured, too, even after a restart. Each payment delivers once, however often the store tells of it.
#pragma once

#include <functional>

struct cSale;

class StoreOrders {
public:
    // The player waits for the answer, and then sees what it has brought. One thing at a time.
    static void ask(const cSale& sale, std::function<void(bool isSold)> closed);

    static void listen();
    static void deliver();  // what has been paid while nobody waited for it; the lobby asks

    // What was paid for goes over to the save that is loaded in place of this one, unless that one has it,
    // too, or it stays with the copy that another account has taken of this one.
    static void copySent();
    static void copyTaken();
    static void comeAlong();
};

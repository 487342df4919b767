// More cards for a battle's reserve, once it is empty. Each sale raises the price.
#pragma once

class CardSale {
public:
    static int getCards();     // so many there are then
    int getPrice() const;      // gold
    [[nodiscard]] bool buy();  // who can't pay is told so

    bool _freeBuy = false;  // the next one costs nothing

private:
    int _sold = 0;
};

#include "game/battle/deck/card_sale.h"

#include <algorithm>
#include <utility>

#include "game/core/data_json.h"
#include "game/rules/goods/unit_content.h"

int CardSale::getCards() {
    return cDataJson::getJson(json_game_init).at("buy_card").toInt("card");
}

int CardSale::getPrice() const {
    const ulo::Json& prices = cDataJson::getJson(json_game_init).at("buy_card").at("price");
    return _freeBuy ? 0 : prices.at(std::min(_sold, prices.size() - 1)).toInt();
}

bool CardSale::buy() {
    if (std::exchange(_freeBuy, false)) return true;
    if (!cUnitContent("money", "gold", getPrice()).payOrTell()) return false;
    ++_sold;
    return true;
}

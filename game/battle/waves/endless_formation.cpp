// What an endless run leaves on the field and in the hand, and how it comes back.
#include <algorithm>

#include "engine/base/text.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/deck/card_level.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/data_base.h"
#include "game/core/utils.h"
#include "game/rules/campaign/endless_save.h"

static cDataSet& saved() {
    return *cDataBase::getTable(db_endless_wave);
}

void cEndlessSave::saveFormation() {
    auto& view = battle();
    std::string units, places;
    view.getTeam(0).forEachHero([&](cHero& hero) {
        bool isOfCastle = hero.isSubState(cHero::SUB_CASTLE_SPIRIT);  // every battle brings it
        if (!hero.isAvailable() || isOfCastle) return;
        const char* separator = units.empty() ? "" : "|";
        units += separator + format("%s,%s,%d", hero.getHeroID(), hero.getHeroVariant(), hero.getStar());
        places += separator + format("%d,%d", int(hero.position().x), int(hero.position().y));
    });
    saved().updateString("formation", units, false);
    saved().updateString("pos_formation", places, false);
    saved().setInt("wave_saved", view.getMapLoader().getCurRound(), false);
    saved().setInt("card_left", view.getHeroBarList() ? view.getHeroBarList()->getNumArmy() : 0, false);
    saved().setBool("is_new", false);
}

void cEndlessSave::loadFormation() {
    auto& view = battle();
    auto units = cUtils::split(saved().getString("formation"), "|");
    auto places = cUtils::split(saved().getString("pos_formation"), "|");
    for (size_t i = 0; i < std::min(units.size(), places.size()); ++i) {
        auto unit = cUtils::split(units[i], ",");
        auto place = cUtils::cut(places[i], ",");
        if (unit.size() != 3 || place.size() != 2) continue;
        Vec2 at{float(cUtils::toNumber(place[0])), float(cUtils::toNumber(place[1]))};
        cCardLevel card(unit[0], cUtils::toNumber(unit[2]));
        card.heroVariant = unit[1];
        if (view.dropArmy(card, at, 0)) view.getArmyLimit()->increaseArmy();
    }
    if (!isNew() && view.getHeroBarList()) view.getHeroBarList()->setNumArmy(getCardLeft());
}

// The units that come with the castle: they stand where they belong, and can be neither dragged nor hit.
#include "engine/base/text.h"
#include "game/battle/behaviours/state_machine_behavior.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/units/bar_blood.h"
#include "game/battle/units/hero.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/castle/castle_obj.h"

static constexpr int kSlots = 3;

std::string cGameView::getArmyCastle(int team, int slot) const {
    if (team == 0) return cSingleton<cCastleObj>::GetInstance()->getArmySel(slot);
    const auto& opponent = cSingleton<cPvPData>::GetInstance()->castleSet;
    if (!opponent) return "";
    const cArmyData* army = armies().getArmy(opponent->getString(format("SLOT_ARMY_%d", slot)));
    return army && army->getClassType() == "spirit" ? army->getId() : "";
}

void cGameView::addSlotCaslte() {
    for (int team : {0, 1}) {
        int place = 0;  // on the castle
        for (int slot = 0; slot < kSlots; ++slot) {
            std::string army = getArmyCastle(team, slot);
            cHero* unit = army.empty() ? nullptr : _heroFactory->addHeroTeam({army, team});
            if (!unit) continue;
            for (int state : {cHero::SUB_UNTOUCHABLE, cHero::SUB_NO_SELECT, cHero::SUB_CASTLE_SPIRIT})
                unit->setSubState(state, true);
            if (Node* grade = unit->getNodeStatus()->find("iconGrade")) grade->setVisible(false);
            unit->getBarBlood()->setVisibleBloodSpirit(true);
            placeOnField(*unit);
            if (unit->getArmyData()->getData().toBoolean("castle_stand")) unit->addUpStar(place++);
        }
    }
}

// Where its army's file says, and no farther from there than it says.
void cGameView::placeOnField(cHero& unit) const {
    const ulo::Json& army = unit.getArmyData()->getData();
    std::string start = army.toString("pos_start"), area = army.toString("range_move");
    if (start.empty()) return;
    Vec2 share = cUtils::getSplitToVec2(start);
    Vec2 at{share.x * _rectGame.maxX(), share.y * _rectGame.maxY()};
    unit.setPosHeroWithTeam(at);
    if (auto* state = unit.getCurState()) state->invoke(EVENT_TAKE_POST, nullptr);
    if (area.empty()) return;
    unit._fixMarkerPoint = {cUtils::getSplitToSize(area), 1, cMarkerPoint::MELEE, at};
    unit.setRangeVision(unit.getArmyData()->getRangeVision());
}

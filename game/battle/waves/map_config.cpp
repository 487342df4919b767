#include "game/battle/waves/map_config.h"

#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/field/castle.h"
#include "game/battle/field/team.h"
#include "game/battle/game_view.h"

void cMapConfig::load(const ulo::Json& config) {
    _manaSize = config.toInt("mana_size", -1);
    _armySize = config.toInt("army_size", -1);
    _summonsSlot = config.toInt("summons_slot", -1);
    _levelMerge = config.toInt("level_merge", -1);
    _healthCastle = config.toInt("health_castle", -1);
    _armorCastle = config.toInt("armor_castle", -1);
    _manaRegen = config.toFloat("mana_regen", -1);
    _expArmy = config.toBoolean("exp_army", true);
    _usingSlotCastle = config.toBoolean("using_slot_castle", true);
    _usingItem = config.toBoolean("using_item", true);
    _buyCardMana = config.toBoolean("buy_card_mana", true);
    _mergeDifference = config.toBoolean("merge_difference", true);
    _rollerConveyor = &config.at("roller_conveyor");
    apply();
}

void cMapConfig::apply() const {
    auto& view = battle();
    cCardGenerate& deck = view.getDeck();
    if (_levelMerge >= 0) deck._limitLevelMerge = _levelMerge;
    deck._hasSpells = _usingItem;
    deck._isEnableExpUp = _expArmy;
    deck._isEnableMergeDifference = _mergeDifference;
    if (auto* mana = view.getManaBar()) {
        if (_manaSize >= 0) mana->setMaxMana(_manaSize);
        if (_manaRegen > -1) mana->setManaRegen(_manaRegen);
    }
    if (_summonsSlot >= 0 && view.getArmyLimit()) view.getArmyLimit()->setArmyLimit(_summonsSlot);
    if (cCastle* castle = view.getTeam(0).getCastle()) {
        if (_healthCastle >= 0) castle->setMaxHealth(_healthCastle, 0);
        if (_armorCastle >= 0) castle->setArmorBase(_armorCastle, castle->getArmorMagic());
    }
}

// All that is saved of the player: 40 sets, and one text of them all for the cloud.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/core/data_set.h"
#include "game/core/singleton.h"

enum eDataSet {
    db_user,
    db_army,
    db_talents,
    db_stage_level,
    db_army_exp,
    db_army_class_sel,
    db_army_evovle_level,
    db_army_card_evovle,
    db_items,
    db_misc,
    db_castle,
    db_notify,  // written only by save()
    db_shop_item,
    db_raid2,
    db_pvp,
    db_enemy_reward,
    db_special_off,
    db_wave_gold,
    db_gift_code,
    db_quest,
    db_item_boost,
    db_special_lobby,
    db_new_unitcontent,
    db_weapon,
    db_head,
    db_body,
    db_shoes,
    db_user_gem,
    db_material,
    db_ads,
    db_training,
    db_black_market,
    db_stage_gift,
    db_event_season,
    db_enemy_rw_track,
    db_wheel,
    db_material_army,
    db_endless_wave,
    db_quest_daily,
    db_achievement,
};

class cDataBase : public DroppedAtReload {
public:
    cDataBase();
    ~cDataBase();
    void onFirstUse();

    static cDataSet* getTable(int index);  // of eDataSet; null outside

    void load();
    void save();

    // The cloud copy holds what is stored, not what has only changed in memory.
    static std::string getData();
    // Replaces what is stored by a cloud copy: all of it, or nothing and false. The game must reload then;
    // until it has, the sets in memory no longer write. What is to be added to the new save goes through
    // Loop::post.
    static bool loadData(std::string_view copy);
    static bool isReplaced();  // what is changed now is lost with the reload
    static std::string getDataFromDB(std::string_view copy, std::string_view name);

private:
    std::vector<cDataSet> _sets;
};

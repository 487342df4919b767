// What the parts of the game tell each other with sendEvent(). A panel hears it only while it is on the
// screen: it also has to refresh when it enters.
#pragma once

// --- The player's goods. The number is the change, below 0 for what was paid.
constexpr auto event_gold_added = "gold_added";
constexpr auto event_gold_reduced = "gold_reduce";
constexpr auto event_diamond_added = "diamond_added";
constexpr auto event_diamond_reduced = "diamond_reduce";
constexpr auto event_materials_changed = "RefeshMaterial";
constexpr auto event_wallet_moves = "wallet_moves";  // 0: it stands still for a while, see cWalletPause

// --- The player's level
constexpr auto event_exp_gained = "exp_acquire";
constexpr auto event_level_up = "level_up_exp";
constexpr auto event_level_gift = "UpdateNotifyUserLevel";  // one has come, or has been taken
constexpr auto event_gift_claimed = "gift_claimed";         // on any track

// --- Armies. The text is the army's id.
constexpr auto event_army_exp = "army_exp_up";
constexpr auto event_army_unlocked = "army_unlocked";
constexpr auto event_army_evolved = "evovle_army";  // without the id, as the next one
constexpr auto event_talent_upgraded = "talent_upgrade";

// --- Training
constexpr auto event_training_changed = "update_slot_train";
constexpr auto event_training_claimed = "acquire_training";

// --- Quests, shop and seasons
constexpr auto event_daily_quests = "UpdateDailyQuest";
constexpr auto event_achievements = "UpdateAchievement";
constexpr auto event_quest_skipped = "skip_quest";  // number: its slot
constexpr auto event_pass_bought = "buy_battle_pass";
constexpr auto event_pass_changed = "refesh_arena_pass";
constexpr auto event_raids = "raids_changed";          // cats have left, or come home
constexpr auto event_zombies_taken = "zombies_taken";  // the gold of the endless tower
constexpr auto event_salesman = "ReloadSaleMan";       // he has sold something
constexpr auto event_season_loaded = "update_event_season";
constexpr auto event_season_day = "notify_xmas";  // a new one
constexpr auto event_chest_closed = "CloseChestClaim";

// --- Server and settings
constexpr auto event_logged_in = "response_login";
constexpr auto event_account_changed = "update_status_setting";
constexpr auto event_ad_rewarded = "AdsRewardSuccess";

// --- The battle
constexpr auto event_game_speed = "game_spd_up";  // number: the new one

// --- Something deserves a look. The text says what.
constexpr auto event_notify = "NotifyListener";
constexpr auto notify_shop = "ShopNotify";
constexpr auto notify_castle = "CastleNotify";
constexpr auto notify_tutorial = "CheckTutorial";
constexpr auto notify_tutorial_campaign = "CheckTutorialCampaign";
constexpr auto notify_tutorial_exp = "CheckTutorialExpClaim";

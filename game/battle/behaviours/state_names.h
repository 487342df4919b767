// What units can be told to do. Army files name these, too; cStateMachine knows the class of each.
#pragma once

inline constexpr const char* STATE_IDLE = "idle";
inline constexpr const char* STATE_MOVE_TO_ATTACK = "move_to_attack";
inline constexpr const char* STATE_MOVE_HEAL = "move_heal";
inline constexpr const char* STATE_HEAL = "heal";
inline constexpr const char* STATE_ATTACK = "attack";
inline constexpr const char* STATE_DIE = "die";
inline constexpr const char* STATE_FLY_TO_HEART = "fly_to_heart";
inline constexpr const char* STATE_DROP_TO_GROUND = "drop_to_ground";
inline constexpr const char* STATE_MOVE_TO = "move_to";
inline constexpr const char* STATE_CELEBRATE = "celebrate";
inline constexpr const char* STATE_BOUNCE_BACK = "bounce_back";
inline constexpr const char* STATE_VAMPIRE_TRANFORM = "vampire_tranform";
inline constexpr const char* STATE_BUFF = "buff";
inline constexpr const char* STATE_SKILL = "skill";
inline constexpr const char* STATE_GET_SUMMON = "get_summon";
inline constexpr const char* STATE_SHEEP = "sheep";
inline constexpr const char* STATE_DIG = "dig";
inline constexpr const char* STATE_FLY_DROP_BOMB = "fly_drop_bomb";
inline constexpr const char* STATE_MOVE_AROUND = "move_around";
inline constexpr const char* STATE_ATK_CASTLE = "atk_castle";
inline constexpr const char* STATE_MOVE_TO_CATCH = "move_to_catch";
inline constexpr const char* STATE_CATCHED = "catched";
inline constexpr const char* STATE_MOVE_TO_APPEAR = "move_to_appear";
inline constexpr const char* STATE_JUMP_TO_ATK = "jump_to_atk";
inline constexpr const char* STATE_ATK_FURY = "atk_fury";
inline constexpr const char* STATE_DASH_TO = "dash_to";
inline constexpr const char* STATE_SPIRIT_HEAL = "spirit_heal";
inline constexpr const char* STATE_REVIVE = "revive";
inline constexpr const char* STATE_THROW_TRAP = "throw_trap";

// What cGameView::checkDoneTask tells a running tutorial. The steps of its script wait for these numbers.
#pragma once

enum TutorialTask {
    TASK_BATTLE_BEGINS = 0,
    TASK_CASTLE_HIT = 1,   // for the second time
    TASK_CARD_PLAYED = 2,  // or two units have merged
    TASK_ENEMY_DIES = 3,
    TASK_ATTACK_ORDERED = 4,
    TASK_ENEMY_HIT = 5,    // for the second time
    TASK_HALF_HEALTH = 6,  // of any unit
    TASK_UNIT_PLACED = 8,
    TASK_LOW_HEALTH = 9,   // of a unit of the player's
    TASK_TIP_CLOSED = 10,  // that shows a merge
    TASK_ENEMY_ARRIVES = 100,
    TASK_ITEMS_OPENED = 101,
    TASK_ITEM_SELECTED = 102,
    TASK_SPELL_CAST = 103,  // by the player
    TASK_SPEED_PRESSED = 105,
};

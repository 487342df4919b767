// Plays battles from the keyboard, for as long as they have no hand of cards: 1 to 9 place units for mana.
#pragma once

void watchForBattles();  // from now on, in every battle

// What the player makes of the army with what it has earned: the best cats, their attributes and skills, what
// they wear, and what the forge makes of the rest.
#pragma once

#include <string>

int buyCats();                  // answers how much gold the next one costs, or 0
int goldToEvolve();             // the next of the chosen ones that has all else for it, or 0
void improveArmy(int reserve);  // leaves so much gold
void raiseArmy(int level);      // all cats there are, for nothing
std::string chosenArmy();       // "Swordsman:7 Archer:5"

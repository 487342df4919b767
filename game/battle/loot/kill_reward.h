// What an enemy leaves behind: the stage's gifts, gold, or what its group of rewards holds.
#pragma once

#include <string>

class cHero;

std::string goldEnemy();  // the one that is full of coins

void payForKill(const cHero& dead);
void payForFallen(bool isWon);  // the battle ends: for enemies that are dying, and all when it is won

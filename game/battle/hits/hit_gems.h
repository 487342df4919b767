// What the attacker's gems do to the unit that is hit, if their dice say so.
#pragma once

class cHero;

void playHitGems(cHero& unit, cHero& attacker);

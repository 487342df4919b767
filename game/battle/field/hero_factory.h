// Makes every unit of the battle, holds both teams, and finds whom a unit may turn to.
#pragma once

#include <array>
#include <string>

#include "game/battle/field/team.h"

struct cHeroInfo;

enum TYPE_SEARCH {
    SEARCH_NEAREST_OR_CASTLE,
    SEARCH_WEAKEST_FRIEND,
    SEARCH_CASTLE,
    SEARCH_NEAREST,
    SEARCH_NEAREST_BUT_TANKS,  // also out of sight; else as the first
    SEARCH_FARTHEST,
    SEARCH_LEAST_ASSASSINS,
};

class cHeroFactory {
public:
    cTeam& getTeam(int team) { return _teams[size_t(team)]; }
    void setLayerGame(Node* layer);

    // Null for an id that names nobody.
    cHero* addHero(const cHeroInfo& info);
    cHero* addHeroTeam(cHeroInfo info);  // dropped onto the field: with its army's level and a place to stand

    // --- Each tick; the player's team comes first everywhere
    void onUpdate(float dt);
    void onUpdateCastle(float dt);

    void setPause(bool pause);
    void setSpeedUp(float factor);
    void playCelebrity(int team) { getTeam(team).playCelebrity(); }
    void playIdle(int team) { getTeam(team).playIdle(); }
    void killAll(int team) { getTeam(team).killAll(); }
    void setDebugRange(int team, bool on);
    int getNumArmiesAlive(int team) const { return _teams[size_t(team)].getNumAlive(); }
    cHero* getRandomHero(int team) const;
    void checkNotify(const std::string& armyId, int star, cHero* except);  // arrows: merge it with these

    // --- Searches (target_search.cpp). Only who can be attacked counts; of equals, who came first.
    cHero* findHeroTarget(const cHero* hero, TYPE_SEARCH kind) const;
    cHero* findEnemyNearestNonCastle(const cHero* hero, const cHero* ignored = nullptr) const;
    cHero* findEnemyNearest(const cHero* hero) const;
    cHero* findEnemyNearestIgnore(const cHero* hero, const cHero* ignored) const;
    cHero* findEnemyNearCastle(const cHero* hero) const;
    cHero* findTeamToBuff(const cHero* hero) const;  // the nearest friend who is wounded
    cHero* getCollideToAttack(const cHero* hero) const;
    cHero* getCollideToAttack(const cHero* hero, Vec2 point) const;

    Weak<cHero> _heroFocus;  // the enemy that the player tapped last
    bool getIsEnable() const { return _isEnable; }
    void setIsEnable(bool enable) { _isEnable = enable; }  // tutorials let everybody stand still

private:
    const cTeam& friendsOf(const cHero* hero) const;
    const cTeam& enemiesOf(const cHero* hero) const;
    cHero* castleFor(const cHero* hero) const;  // null for who never attacks one

    std::array<cTeam, 2> _teams{cTeam(0), cTeam(1)};
    bool _isEnable = true;
};

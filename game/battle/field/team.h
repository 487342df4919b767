// One side of the battle: who fights on it, its castle, and who has fallen.
#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/base/object.h"

class cCastle;
class cHero;
class Node;

// Around a unit that kills the weak at once: who is as weak and as near has a red health bar.
struct cRangeDangerous {
    int percent;  // of health
    Weak<cHero> owner;
    int radius;
};

class cTeam {
public:
    explicit cTeam(int side);
    ~cTeam();

    // --- Each tick
    void onUpdateTarget();  // chooses the front unit and the weakest, before anybody moves
    void onUpdate(float dt);
    void onUpdateCastle(float dt);

    // --- Who is there
    void addHero(cHero* hero, bool reset = false);  // reset: one that stands on the field already
    void addObject(cHero* object);                  // a unit that doesn't fight, such as a totem
    void addCastle(cCastle* castle);
    cCastle* getCastle() const;  // null for a side without one
    // May hold units that have died in this tick. Walk with forEachHero when units may come meanwhile.
    const std::vector<Ref<cHero>>& getListHero() const { return _listHero; }
    template <class Call>
    void forEachHero(Call call) const {
        for (const Ref<cHero>& hero : std::vector<Ref<cHero>>(_listHero)) call(*hero);
    }
    cHero* getHeroAtIdx(int index) const;  // null outside the list
    int getNumAlive() const { return _numAlive; }
    cHero* getHeroFront() const;    // the farthest ahead that can be attacked, or null
    cHero* getHeroWeakest() const;  // or null
    // Whom a finger means: the one in front of those under it, else the nearest beside it, or null.
    cHero* findTouched(Vec2 point, const std::function<bool(const cHero&)>& fits) const;
    static bool isMeantBefore(const cHero& unit, const cHero& other, Vec2 point);  // by the same rule
    static constexpr int kFingerReach = 16;

    // --- To all of them
    void setPause(bool pause);
    void setSpeedUp(float factor);
    void setEffectType(int type, bool on, int value);
    void playIdle();
    void playCelebrity();
    void killAll();
    void killAllCastleStand();
    void setDebugRange(bool on);

    void addRangeDangerous(const cRangeDangerous& zone) { _listRangeDangerous.push_back(zone); }
    void addAtkCount(const std::string& key, int count) {
        _mapAtkCount[key] += count;
    }  // traps that lie there
    int getAtkCount(const std::string& key) const;

    Node* getLayerGame() const;
    void setLayerGame(Node* layer);

private:
    struct Fallen {
        Ref<cHero> hero;
        float left;  // seconds until it is let go
    };
    void showDanger(cHero& hero) const;
    void removeDead();
    void forgetFallen(float dt);
    void updateObjects(float dt);

    const int _side;
    std::vector<Ref<cHero>> _listHero, _listObject;
    std::deque<Fallen> _listHeroDie;  // attacks and statuses may still name them for a while
    std::vector<cRangeDangerous> _listRangeDangerous;
    std::map<std::string, int> _mapAtkCount;
    Weak<cHero> _heroFront, _heroWeakest;
    Weak<cCastle> _castle;
    Weak<Node> _layerGame;
    int _numAlive = 0;
};

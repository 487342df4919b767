// Runs one battle: owns its parts, moves them on in a fixed order, and says when it is over. It sits on the
// battlefield's node; all others in the battle reach it through battle().
#pragma once

#include <bitset>
#include <memory>
#include <set>
#include <vector>

#include "game/battle/boosts/battle_boosts.h"
#include "game/battle/field/field_view.h"

class CardTouch;
class cAILogic;
class cAITracking;
class cArmyLimit;
class cAttackBase;
class cAuraSystem;
class cCardGenerate;
class cGameStats;
class cHero;
class cHeroBarList;
class cHeroFactory;
class cItemFactory;
class cListMarkerPoint;
class cManaBar;
class cMapLoader;
class cPvPProcess;
class cRewardDropList;
class cRollerConveyor;
class cSkipWave;
class cStage;
class cTeam;
class cTipDrag;
class cTrashCard;
class cTutorialGP;
class cUIGame;
class FieldTouch;
struct cCardLevel;
struct Touch;

class cGameView : public FieldView {
public:
    static constexpr const char* COMPONENT_NAME = "cGameView";

    enum State { CREATED, PREPARING, PLAYING, ENDED };
    enum Result { NOT_OVER = -1, WON, LOST, TIME_OUT };

    cGameView();
    ~cGameView() override;
    inline static cGameView* _gameViewInstance = nullptr;

    // --- From the first to the last moment
    void onAdd() override;
    void startCampaign(cStage* stage);
    void openCurtain();
    void show();      // it is open: the battle begins
    void skipWave();  // lets the first wave come, once
    void onUpdate(float dt);
    void loseHero(const cHero& dead);  // pays for it; the last boss takes the battle with it
    int getEndState() const;
    void endGame(int result, bool givenUp);
    void showDialogEndGame();  // once the news have been seen

    // It rests as long as anybody holds it. Cards and units that are held go back to their places.
    enum class Pause { MENU, OFFER, AD, CHECKPOINT, LESSON, HOLDERS };
    void setPause(bool pause, Pause holder = Pause::MENU);
    void setSpeedUp(float speed);  // 2 is double; below 1 in slow motion
    float getGameSpeed() const { return _gameSpeed; }

    void slowDown();  // for two seconds, if the player wants that
    void stopSlowDown();
    void resetTipTime();  // the hand that shows how to begin waits anew

    // --- Cards that are played. Points are those of the battlefield; team 0 is the player's.
    cHero* dropArmy(const cCardLevel& card, Vec2 point, int team);
    void dropSpell(const std::string& itemId, int level, Vec2 point, int team);
    cAITracking* getAITracking() const { return _aiTracking.get(); }  // notes them; null outside the arena

    // --- What kind of battle it is, and how far
    cStage* getStage() const;
    bool isPVPMode() const;
    bool isEndlessMode() const;
    bool isChallengeMode() const;
    bool isPause() const { return _pauses.any(); }
    bool isPlaying() const { return _state == PLAYING; }
    bool isEndGame() const { return _state == ENDED; }
    bool isPausable() const { return !isEndGame() && !isPVPMode(); }  // by the player
    bool getIsStartGame() const { return _isStartGame; }              // the waves have begun
    int getWaveSeconds() const;                                       // that they have taken so far
    bool hasConveyor() const;                                         // it brings the cards

    // --- The lesson that it brings, if any
    using ChooseTutorial = std::unique_ptr<cTutorialGP> (*)(const cGameView&);
    inline static ChooseTutorial _chooseTutorial = nullptr;  // without one, battles teach nothing
    bool isInTutorial() const;
    bool isInTutoralState(int task) const;                  // it waits for that
    bool checkDoneTask(int task, Object* about = nullptr);  // of tutorial_task.h; has it waited for that?

    // --- Its parts
    cHeroFactory& getHeroFactory() const { return *_heroFactory; }
    cTeam& getTeam(int team) const;  // 0 the player's, 1 the enemy's
    cManaBar* getManaBar() const;
    cMapLoader& getMapLoader() const { return *_mapLoader; }
    cUIGame& getUIGame() const { return *_uiGame; }
    cGameStats& getGameStats() const { return *_gameStats; }
    cArmyLimit* getArmyLimit() const;
    void freePlace() const;                // a unit of the player's has gone: there is room for another one
    cHeroBarList* getHeroBarList() const;  // null before the hand is dealt
    cCardGenerate& getDeck() const { return *_deck; }  // and the rules of merging
    FieldTouch& getFieldTouch() const { return *_fieldTouch; }
    cListMarkerPoint& getListMarkerPoint() const { return *_listMarkerPoint; }
    cAuraSystem& getAuraSystem() const { return *_auraSystem; }

    cAILogic* getAILogic() const { return _aiLogic.get(); }  // the opponent; null outside the arena

    void addAttack(cAttackBase* attack);
    void clearAllAttack();
    void addRewardDrop(Node* drop, Vec2 at);
    cRewardDropList& getRewardDropList() const { return *_rewardDropList; }
    cItemFactory& getItemFactory() const { return *_itemFactory; }

    cSkipWave* getSkipWave() const;
    cGameSpeedUI* getGameSpeedUI() const;

    BattleBoosts& getBoosts() const { return *_boosts; }
    cPowerUp& getPowerUp() const { return _boosts->_power; }
    void buyBoostSlowHealth() { _boosts->offer(); }

    // --- Gifts of a campaign battle, as reward texts (battle_gifts.cpp)
    std::string getGiftMidGame() const;
    std::string getWeaponGiftEndGame() const;  // another one once the stage's first is marked
    void markWeaponGift() const;               // the player has it

    Weak<cNodeAction> _layoutAction;                     // plays the battle layout
    bool _isSpeedFound = false;                          // the player has touched the speed button
    float _enemyDamageScale = 1, _enemyHealthScale = 1;  // of ordinary enemies, on later stages
    float _timePlayed = 0;   // seconds of the player's time, also while the battle rests
    float _battleClock = 0;  // seconds of battle time

private:
    void addSkipWave();

    // --- Steps of the start (game_start.cpp)
    void refuse();
    void addCastle();
    void reportStart() const;
    void countWaves();
    void setDifficulty();
    void hardenChallenge();
    void setArenaRules();
    void addOpponent(int armySlot);
    void showPlace();
    void showTimeLeft();
    void addTutorial();

    // --- Units of the castles (castle_slots.cpp)
    void addSlotCaslte();
    std::string getArmyCastle(int team, int slot) const;  // "" for an empty slot
    void placeOnField(cHero& unit) const;

    // --- Steps of the end (game_end.cpp)
    void leaveTutorial();
    void celebrate();
    void mourn(int result);
    void leaveArena();
    void countLoss() const;
    void showNews();
    void showResult();

    // --- The player (game_hand.cpp)
    void listenToFingers();
    bool takeTurn(const Touch& touch);  // whether that finger plays
    void beginTouch(Vec2 point);        // of the world
    void endTouch(Vec2 point);
    void dropCard(const Touch& touch);
    void letGo();  // of all that the finger holds
    void dealHand();
    void addConveyor();
    void updateHand(float dt);
    void updateTip(float dt);
    void addManaOf(const std::string& formula, int level, Vec2 point, int team);  // a spell's

    // --- Steps of a tick
    void updateArena(float dt);
    void updateAttacks(float dt);
    void setPaceOfAttacks();
    void checkEnd();

    std::unique_ptr<cGameStats> _gameStats;
    std::unique_ptr<cAuraSystem> _auraSystem;
    std::unique_ptr<cListMarkerPoint> _listMarkerPoint;
    std::unique_ptr<cHeroFactory> _heroFactory;
    std::unique_ptr<cMapLoader> _mapLoader;
    std::unique_ptr<cRewardDropList> _rewardDropList;
    std::unique_ptr<cItemFactory> _itemFactory;
    std::unique_ptr<cUIGame> _uiGame;
    std::unique_ptr<cAITracking> _aiTracking;
    std::unique_ptr<cCardGenerate> _deck;
    std::unique_ptr<BattleBoosts> _boosts;
    std::unique_ptr<cTutorialGP> _tutorial;
    std::unique_ptr<cPvPProcess> _pvpProcess;
    std::unique_ptr<cAILogic> _aiLogic;
    Weak<cManaBar> _manaBar;
    Weak<cArmyLimit> _armyLimit;
    std::unique_ptr<FieldTouch> _fieldTouch;
    Weak<cHeroBarList> _hand;
    Weak<cRollerConveyor> _conveyor;  // of some maps
    Weak<CardTouch> _cards;           // the one of them that the player uses
    Weak<cTrashCard> _trash;
    Weak<cTipDrag> _tipDrag;
    Weak<cSkipWave> _skipWave;
    std::vector<Ref<cAttackBase>> _listAttack;

    float _gameSpeed = 1, _speedBeforeSlow = 1;
    float _timeIdle = 0;  // seconds that the player has let pass before the first card
    int _state = CREATED;
    std::bitset<size_t(Pause::HOLDERS)> _pauses;
    bool _isStartGame = false;

    static constexpr int kNobody = -1;
    std::set<int> _fingers;                        // that have come since all was let go
    int _finger = kNobody, _nextFinger = kNobody;  // that plays, and that came after it
    Vec2 _touched, _at;                            // where the first of them came down, and is, in the world
    bool _isDragging = false;
};

// The one that runs. While there may be none, ask _gameViewInstance.
inline cGameView& battle() {
    return *cGameView::_gameViewInstance;
}

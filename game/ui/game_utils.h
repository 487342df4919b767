// What screens of the whole game ask for again and again. Keeps no state.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "engine/base/geometry.h"
#include "game/core/key_value_list.h"
#include "game/ui/colours.h"

class cNodeAction;
class cStage;
class cUnitContent;
class Node;
class ScrollView;
class Sprite;
class Text;

// Pictures of the army classes.
extern const std::map<std::string, std::string, std::less<>> ICON_CLASS_TYPE;

class cGameUtils {
public:
    // --- Pulses of single nodes, once or for ever. A new one replaces the one before.
    static void runActionScale(Node* node, float first, bool loop, float then);      // 0.5 s each
    static void runActionHighLight(Node* node, float then, bool loop, float first);  // 1 s each
    static void runActionScale2(Node* node, float then, bool loop, float first);     // a quick bump
    static void runActionFadeLoop(Node* node);                                       // never ends
    static void playTouchFeedback(Node* node, float baseScale);

    // --- Messages over the running scene
    static void showSpamText(const std::string& text, Color color);  // floats up and fades
    static void showRefusal(const std::string& text) { showSpamText(text, colours::kRed); }
    static void showWarning(const std::string& text, Color color);  // a banner, one at a time

    // --- Effects from layouts, to be added by who creates them. All but the arrow and the hand end by
    // themselves.
    static Node* createEffectExpGain(int amount);
    static Node* createEffectMergeArrow();
    static cNodeAction* createDiamondEffect(int amount, const std::string& currency);  // "gold"
    static void runEffectDiamondReduce(int amount, const std::string& currency,
                                       Vec2 position);             // over the running scene
    static Node* createHandMove(Vec2 from, Vec2 to, float scale);  // shows how to drag, again and again

    // --- Time left: a label that counts down, and calls back at the end. A
    // wait that can be asked itself is shown by Countdown.
    static void runEffectTimeLeft(Text* label, int seconds,
                                  std::function<void()> callback = {});  // "End in "
    static void runEffectTimeLeft2(Text* label, int seconds, std::function<void()> callback = {});

    // Shows the reward and grants it; the callback runs when the dialog has gone. A chest opens at once,
    // without the callback.

    static void expandRepeat(Sprite* sprite, const Rect& rect);  // its picture tiles the rectangle
    static void vibrate(float = 0);                              // if the player wants it

    // --- Arrangement of visible children as if anchored at their lower left corner; a scroll view's content
    // grows to fit them
    static void reArrangeHorizontal(Node* node, Vec2 start, int extraWidth, int spacing);
    static void reArrangeVertical(ScrollView* view, Vec2 start, Size extra);   // the first child on top
    static void reArrangeVertical2(ScrollView* view, Vec2 start, Size extra);  // the last child on top
    // With more columns where the list has grown with the screen.
    static void rearrangeScrollviewHVCenter(ScrollView* view, int columns, Size extra);
    static void rearrangeScrollviewHVCenter2(ScrollView* view, int columns, Size extra);  // scaled children

    // --- The game and its server
    static void checkInternet();            // logs in when there is a network and it has not happened yet
    static bool checkCheatTimeServer();     // reloads after a long time away, or a jump of the device's clock
    static int getCurTimeServer();          // the server's game time; the device's until the login
    static int getSecondDailyGiftRefesh();  // until the next daily gift; 0 when it is ready
    static bool checkIsBanned();            // tells the player, too
    static bool isForceUpdate(int version);
    // Begins anew with what is saved. Safe inside clicks, replies and enter hooks.
    static void reloadGame();

    static bool isShowWaitingNetwork();
    static void showWaitingNetwork(bool hideBackground = false);
    static void hideWaitingNetwork();

    // --- Ads that bring a reward
    // Shows one, or takes a ticket instead; false when it can't. `reward` gives at once what the player has
    // earned, and leaves showing it to afterAd(). `left` comes in its place when the video isn't watched to
    // its end, or before it when the SDK keeps silent for long.
    static bool watchAd(std::function<void(bool isSkipped)> reward, std::function<void()> left = {});
    static void afterAd(bool isSkipped, std::function<void()> show);  // when the game is back on the screen
    static void afterAdInBattle(bool isSkipped, std::function<void()> show);  // which needs a moment more
    static bool isSkipAds();                       // the next one costs a ticket, or nothing
    static bool isAdRewardAvail();                 // else the player is told
    static void showAdReward();                    // with the callbacks of qmxAdReward
    static bool keepsBanner(const cStage* stage);  // it stays below this battle, if there is one

    // --- To the analytics
    static void trackIAA(const std::string& kind, const std::string& placement,
                         const std::string& event);  // what an ad was for
    static void trackIAP(const std::string& product, const std::string& placement);
    static void trackingFirstPayment();                      // once in a player's life, as the next one
    static void trackFirstBuyItem(const std::string& item);  // in the shop

    // --- Modes of battle, from anywhere in the lobby. Who calls has tested ban and unlock.
    static void playEndlessMode();
    static void playPvPMode();

    // --- Rules to look up
    static int getRankLeague(int points);  // -1 without leagues
    static void loadRankLeagueIcon(Node* node, int league);
    static void loadRankLeague(Node* node, int points);
    static Color getColorRarity(int rarity);
    static int getRarityId(std::string_view name);
    static std::string getIconClassType(std::string_view armyClass);
    static bool isBossStage(int level, int location);
    static void checkShowLock(Node* node, int feature);  // hides what is locked, if the server wants it so

    // --- Switches that the server may turn
    static bool isRemovedWhenLock();
    static bool isUsingSlowMotion();
    static bool isUsingHintUnlock();
    static bool isDifficultMode();
    static int getPointRequireGift();

    // --- Texts
    static std::string getDescItem(const std::string& id);  // with the numbers of the player's level
    static cKeyValueList convertToListKeyvalue(std::string_view text);  // "key:value|key:value"
    static std::string getValueWithKey(std::string_view text, std::string_view key);
    static void localizeNode(Node*) {}  // layouts translate themselves
    static void cheatChestGift();       // writes a thousand openings of a chest into a file
};

// What lies over the battlefield: the stage's name, warnings, tips, and the buttons that stop the battle.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class cIGTips;
class cNodeAction;
class cPvPTimeLeft;
class ImageView;
class Text;
class Widget;

class cUIGame {
public:
    void init(Node* root);

    void updateStage(int location, int level);
    void updateRound(int round, int rounds);
    void updateWave(int wave);  // of an endless battle
    void showWarning();         // a boss comes
    void showFinalWave();       // the last wave begins
    void showTipTrash(int seconds);
    void showWarningZone();
    void checkShowWarningZoneRight(Vec2 point);
    void hideWarningZoneRight();
    void runEffectBonusMana(int count, Vec2 from, std::function<void()> onDone);
    void playScaleOut();  // the battle is over
    void addToUIGame(Node* node) { _root->addChild(node); }

    Weak<ImageView> _background;
    Weak<Widget> _btnSurrender, _btnMenu;
    Weak<Text> _lblStage;
    Weak<cPvPTimeLeft> _timeLeft;

private:
    void showWave(const std::string& text);
    void wireButtons();
    void playBossWarning();
    void playLastRoundWarning();
    // The two warnings don't meet, since they share a place.
    void playAfter(const Weak<cNodeAction>& other, std::function<void()> play);

    Weak<Node> _root, _zoneWarning, _zoneWarningRight, _manaNode;
    Weak<cNodeAction> _bossWarning, _lastRoundWarning;
    Weak<cIGTips> _tips;
};

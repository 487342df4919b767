// Between lobby and battle, both ways: a bar, and a tip or an ad.
#pragma once

#include "game/ui/scene.h"

class cStage;
class cTipMerge;
class Preparation;

class sLoadingToGame : public sScene {
public:
    enum Target { BATTLE, LOBBY };

    static sLoadingToGame* create() { return make<sLoadingToGame>(); }
    sLoadingToGame();
    ~sLoadingToGame() override;
    bool init();
    void onEnter() override;
    void onExit() override;

    void setStage(cStage* stage);   // the battle to go to
    void setLoadingTo(int target);  // of Target

private:
    void prepare(Preparation* next);
    void showTipOrAd();
    void showNativeAds();
    void tellTip();
    void addTipMerge();
    void addTipRandom();
    bool isTipAvail() const;
    void finish();

    Ref<cStage> _stage;
    Ref<Preparation> _preparation;
    Weak<cTipMerge> _tipMerge;
    int _loadingTo = BATTLE;
    bool _useTips = false;
};

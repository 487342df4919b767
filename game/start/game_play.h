// The scene around a battle: it fits the field to the screen, opens the battle and hands it every tick.
#pragma once

#include "engine/scene/scene.h"

class cGameView;
class cNodeAction;
class cStage;

class sGamePlay : public Scene {
public:
    static sGamePlay* create() { return make<sGamePlay>(); }
    sGamePlay();
    ~sGamePlay() override;
    bool init();
    void setStage(cStage* stage);  // before the scene enters
    void onEnter() override;
    void onExit() override;
    void update(float seconds) override;

    void playAnimShow();  // opens the curtain, then the battle begins
    cGameView* getGameLogic() const;
    static void initShaders();  // registers "BloomEffect"

    inline static sGamePlay* _instance = nullptr;  // while it exists

private:
    void startEffectEnded();
    bool pauseByBackKey();

    Ref<cStage> _stage;
    Weak<cNodeAction> _layoutAction, _startEffect, _birdsEffect;
    Weak<cGameView> _gameView;
};

// Runs one battle. It sits on the battlefield's node; all others in the battle reach it through
// _gameViewInstance.
#pragma once

#include "engine/scene/component.h"

class cNodeAction;
class cStage;

class cGameView : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cGameView";

    enum State { CREATED, PREPARING, PLAYING, ENDED };
    enum Result { WON, LOST };

    cGameView();
    ~cGameView() override;

    void onAdd() override;
    void startCampaign(cStage* stage);
    void show();                         // the curtain is open: the battle begins
    void onUpdate(float /*seconds*/) {}  // nobody is on the field yet
    void setPause(bool pause) { _isPause = pause; }
    void endGame(int result, bool givenUp);

    cStage* getStage() const;
    bool isPause() const { return _isPause; }
    bool isEndGame() const { return _state == ENDED; }
    bool isPVPMode() const;
    bool isPausable() const { return !isEndGame() && !isPVPMode(); }  // by the player

    Weak<cNodeAction> _layoutAction;  // plays the battle layout
    float _enemyDamageScale = 1, _enemyHealthScale = 1;

    inline static cGameView* _gameViewInstance = nullptr;

private:
    Ref<cStage> _stage;
    int _state = CREATED;
    bool _isPause = false;
};

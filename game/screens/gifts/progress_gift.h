// Gift points fill a bar; full, it opens the next gift for stages won.
#pragma once

#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/ui/node_action.h"

class cProgressGift : public Component {
public:
    void claimGift();                        // when there are points enough
    void updateProgress();                   // as many as there are now
    void runEffect(int added, float delay);  // points that have just come count only after it
    bool isFilling() const;                  // points are on their way
    Vec2 getPosIconGift() const;             // in the world: where points fly to
    void setDisableTouch();                  // it only tells how many there are

    Vec2 _flyFrom;  // in the world; where the point of a reward that is being shown will start, or zero

    void onAdd() override;

private:
    void loadGift();
    void showPoints(int points);

    Weak<cNodeAction> _chest;
    Weak<Node> _light, _icon;
    Weak<LoadingBar> _bar;
    Weak<Text> _lblExp;
};

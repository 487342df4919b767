// Dims the screen except for a round light: look here.
#pragma once

#include "engine/widgets/shapes.h"

class ShadowLayer : public ColorLayer {
public:
    static ShadowLayer* create();
    ShadowLayer();

    void setLight(Vec2 position, float radius);  // in the world; shows the layer
    void setLightSize(float radius) { _radius = radius; }

    // Where the light was last asked for. Setting it moves nothing.
    Vec2 getPurePos() const { return _purePos; }
    void setPurePos(Vec2 position) { _purePos = position; }

    void draw(Canvas& canvas) override;

private:
    Vec2 _light, _purePos;
    float _radius = 0;
};

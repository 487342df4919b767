#include "game/ui/shadow_layer.h"

#include "engine/draw/shader.h"
#include "engine/draw/view.h"
#include "game/ui/colours.h"

ShadowLayer* ShadowLayer::create() {
    return make<ShadowLayer>();
}

ShadowLayer::ShadowLayer() : ColorLayer(colours::kDim) {
    setShader(Shader::fromFiles("shaders/shadow.vert", "shaders/shadow.frag"));
}

void ShadowLayer::setLight(Vec2 position, float radius) {
    _purePos = _light = position;
    setVisible(true);
    setLightSize(radius);
}

void ShadowLayer::draw(Canvas& canvas) {
    shader()->set("position", _light * View::scale());  // the shader counts in pixels
    shader()->set("lightSize", _radius * View::scale());
    ColorLayer::draw(canvas);
}

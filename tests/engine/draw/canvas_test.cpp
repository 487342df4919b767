#include "engine/draw/canvas.h"

#include "engine/draw/shader.h"
#include "engine/widgets/panel.h"
#include "engine/widgets/shapes.h"
#include "tests/engine/draw/screen.h"

class CanvasTest : public ScreenTest {
protected:
    static Ref<ColorLayer> layer(const Rect& area, Color color) {
        auto made = makeRef<ColorLayer>(color);
        made->setPosition(area.origin());
        made->setSize(area.size());
        return made;
    }
};

TEST_F(CanvasTest, DrawsInOrderWhateverIsBatched) {
    writePicture("green.png", 8, 8, [](int, int) { return kGreen; });
    auto green = Pictures::get("green.png");
    draw([&](Canvas& canvas) {
        canvas.fill({0, 0, 60, 60}, kRed);
        canvas.picture(*green, {20, 0, 60, 60});
        canvas.fill({40, 0, 20, 60}, kBlue);
        canvas.picture(*green, {50, 0, 5, 60});
        canvas.fill({85, 0, 5, 60}, kWhite);  // meets nothing: it goes out with the blue one
    });
    expect({{10, 30, kRed}, {30, 30, kGreen}, {45, 30, kBlue}, {52, 30, kGreen}, {87, 30, kWhite}});
}

TEST_F(CanvasTest, AdditiveBlendingAddsAndKeepsTheNextOnesNormal) {
    draw([](Canvas& canvas) {
        canvas.fill({0, 0, 100, 60}, {100, 100, 100});
        canvas.setBlend(Blend::Additive);
        canvas.fill({0, 0, 50, 60}, {100, 0, 200});
        canvas.fill({0, 0, 50, 30}, {100, 0, 0, 128});
        canvas.setBlend(Blend::Normal);
        canvas.fill({50, 0, 50, 60}, {0, 0, 0, 128});
    });
    expect({{25, 45, {200, 100, 255}}, {25, 15, {250, 100, 255}}, {75, 30, {50, 50, 50}}});
}

TEST_F(CanvasTest, ColorAndOpacityReachTheSubtreeButGreynessDoesNot) {
    Ref<Node> top = layer({0, 0, 100, 60}, {255, 0, 0});
    top->addChild(layer({50, 0, 50, 60}, {255, 255, 0}));
    top->setGrey(true);
    draw(*top);
    expect({{25, 30, {76, 76, 76}}, {75, 30, kRed}});
    top->setOpacity(128);
    top->setGrey(false);
    draw(*top);
    expect({{25, 30, {128, 0, 0}}, {75, 30, {192, 0, 0}}});
}

TEST_F(CanvasTest, ClipsNestAndTurn) {
    auto panel = makeRef<Panel>();
    panel->setAnchor({});
    panel->setPosition({10, 10});
    panel->setSize({40, 40});
    panel->setClipping(true);
    auto inner = makeRef<Panel>();
    inner->setSize({30, 30});
    inner->setPosition({40, 20});  // reaches out of the outer one to the right
    inner->setRotation(45);
    inner->setClipping(true);
    inner->addChild(layer({-50, -50, 200, 200}, kRed));
    panel->addChild(layer({-50, -50, 200, 200}, kBlue));
    panel->addChild(inner);
    Node top;
    top.addChild(panel);
    top.addChild(layer({90, 0, 10, 60}, kGreen));
    draw(top);
    expect({{5, 30, kBlack}, {12, 30, kBlue}, {45, 30, kRed}, {33, 30, kRed}, {38, 42, kBlue}});
    expect({{55, 30, kBlack}, {95, 30, kGreen}});
}

TEST_F(CanvasTest, AStencilShowsWhatItCoversEvenWhileAllFadesIn) {
    auto circle = makeRef<DrawNode>();
    circle->fillCircle({0, 0}, 20, kWhite);
    auto clip = makeRef<ClipNode>();
    clip->setStencil(circle);
    clip->setPosition({50, 30});
    clip->addChild(layer({-50, -30, 100, 60}, kRed));
    clip->setOpacity(100);
    draw(*clip);
    expect({{50, 30, {100, 0, 0}}, {68, 30, {100, 0, 0}}, {65, 45, kBlack}, {5, 30, kBlack}});

    // Inverted inside another one: a ring.
    auto small = makeRef<DrawNode>();
    small->fillCircle({0, 0}, 10, kWhite);
    auto ring = makeRef<ClipNode>();
    ring->setStencil(small);
    ring->setInverted(true);
    ring->addChild(layer({-50, -30, 100, 60}, kGreen));
    clip->setOpacity(255);
    clip->addChild(ring);
    draw(*clip->copy());
    expect({{50, 30, kRed}, {65, 30, kGreen}, {75, 30, kBlack}});
}

TEST_F(CanvasTest, ShadersKeepTheValuesTheyWereDrawnWith) {
    writeText("tint.frag", "uniform vec4 tint; void main() { gl_FragColor = tint; }");
    writeText("broken.frag", "void main() { gl_FragColor = nonsense; }");
    auto tint = Shader::fromFiles("", "tint.frag"), other = Shader::fromFiles("", "tint.frag");
    auto broken = Shader::fromFiles("", "broken.frag");
    tint->set("tint", kRed);
    other->set("tint", kBlue);
    draw([&](Canvas& canvas) {
        canvas.setShader(tint);
        canvas.fill({0, 0, 20, 60}, kWhite);
        tint->set("tint", kGreen);
        canvas.fill({20, 0, 20, 60}, kWhite);
        canvas.setShader(other);
        canvas.fill({40, 0, 20, 60}, kWhite);
        canvas.setShader(broken);
        canvas.fill({60, 0, 20, 60}, {1, 2, 3});
        canvas.setShader(nullptr);
        canvas.fill({80, 0, 20, 60}, {100, 100, 100});
    });
    expect(
        {{10, 30, kRed}, {30, 30, kGreen}, {50, 30, kBlue}, {70, 30, {1, 2, 3}}, {90, 30, {100, 100, 100}}});
}

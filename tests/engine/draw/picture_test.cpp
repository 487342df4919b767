#include "engine/draw/picture.h"

#include <cstdlib>

#include "engine/base/text.h"
#include "engine/platform/window.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/sprite.h"
#include "tests/engine/draw/screen.h"

namespace {
// Red left, green top, blue right, white below, each as wide as the inset; black within.
std::function<Color(int, int)> framed(int width, int height, int inset) {
    return [=](int x, int y) {
        if (x < inset) return kRed;
        if (x >= width - inset) return kBlue;
        if (y < inset) return kGreen;
        return y >= height - inset ? kWhite : Color{80, 80, 80};
    };
}
constexpr Color kMiddle{80, 80, 80};
}

class PictureTest : public ScreenTest {};

TEST_F(PictureTest, TellsItsSizeBeforeThereIsAScreen) {
    Window::close();
    writePicture("plain.png", 30, 20, framed(30, 20, 4));
    writeText("broken.png", "no picture at all");
    Ref<Sprite> sprite = Sprite::create("plain.png");
    EXPECT_EQ(sprite->size(), (Size{15, 10}));
    EXPECT_EQ(sprite->picture(), "plain.png");
    for (auto* missing : {"broken.png", "absent.png"}) {
        Ref<Sprite> marked = Sprite::create(missing);
        EXPECT_GT(marked->size().width, 0) << missing;
        EXPECT_EQ(marked->picture(), missing);
    }
    openWindow();
    sprite->setPosition({50, 30});
    draw(*sprite);
    expect({{43.5, 30, kRed}, {50, 34, kGreen}, {50, 26, kWhite}, {56.5, 30, kBlue}, {50, 30, kMiddle}});
}

TEST_F(PictureTest, IsDrawnRowByRowWhateverItsWidth) {
    for (int width : {29, 30, 31}) {
        writePicture(format("wide_%d.png", width), width, 21, framed(width, 21, 6));
        Ref<Sprite> sprite = Sprite::create(format("wide_%d.png", width));
        sprite->setPosition({50, 30});
        draw(*sprite);
        expect({{44.5, 30, kRed}, {50, 34, kGreen}, {50, 26, kWhite}, {55.5, 30, kBlue}, {50, 30, kMiddle}});
    }
}

TEST_F(PictureTest, ComesBackWhenTheGraphicsChipLostIt) {
    writePicture("again.png", 8, 8, [](int, int) { return kGreen; });
    auto file = Pictures::get("again.png");
    auto made = Texture::fromPixels(2, 1, {255, 0, 0, 255, 255, 0, 0, 255});
    auto both = [&](Canvas& canvas) {
        canvas.picture(*file, {0, 0, 50, 60});
        canvas.triangles(
            made, std::vector<Vertex>{{{50, 0}, {0, 0}, {}}, {{100, 0}, {0, 0}, {}}, {{75, 60}, {0, 0}, {}}});
    };
    draw(both);
    const uint8_t blue[] = {0, 0, 255, 255};
    made->replace(0, 0, 1, 1, blue);
    draw(both);
    expect({{25, 30, kGreen}, {75, 30, kBlue}});
    for (int frame = 0; frame < 21 * 60; ++frame) Texture::countFrame();
    EXPECT_FALSE(file->texture->prepare()) << "a phone has little room for what nobody sees";
    draw(both);
    expect({{25, 30, kGreen}, {75, 30, kBlue}});
    openWindow();
    draw(both);
    expect({{25, 30, kGreen}, {75, 30, kBlue}});
}

TEST_F(PictureTest, MayBePackedAsWebP) {
    static constexpr uint8_t kPacked[] = {82,  73,  70, 70,  34,  0,   0,   0,   87,  69,  66,  80, 86,  80,
                                          56,  76,  21, 0,   0,   0,   47,  4,   192, 74,  0,   7,  208, 255,
                                          136, 254, 7,  128, 132, 240, 127, 189, 24,  209, 255, 80, 5,   0};
    writeText("packed.png", {std::begin(kPacked), std::end(kPacked)});
    auto picture = Pictures::get("packed.png");
    EXPECT_EQ(picture->texture->size(), (Size{5, 300}));
    EXPECT_FALSE(picture->texture->prepare());  // but the drawing waits for it
    draw([&](Canvas& canvas) { canvas.picture(*picture, {0, 0, 50, 60}); });
    expect({{25, 30, kGreen}, {75, 30, kBlack}});
}

TEST_F(PictureTest, IsReadAnewOnceNobodyShowsIt) {
    for (auto* name : {"shown.png", "gone.png"}) writePicture(name, 4, 4, [](int, int) { return kRed; });
    Ref<Sprite> sprite = Sprite::create("shown.png");
    Pictures::get("gone.png");
    for (auto* name : {"shown.png", "gone.png"}) writePicture(name, 8, 8, [](int, int) { return kRed; });
    Pictures::forgetUnused();
    EXPECT_EQ(Pictures::get("shown.png")->size, (Size{2, 2}));
    EXPECT_EQ(Pictures::get("gone.png")->size, (Size{4, 4}));
}

TEST_F(PictureTest, SlicesKeepTheirCorners) {
    writePicture("slice.png", 40, 40, framed(40, 40, 10));
    auto picture = Pictures::get("slice.png");
    draw([&](Canvas& canvas) { canvas.picture(*picture, {10, 10, 80, 40}, {5, 5, 5, 5}); });
    expect({{14, 30, kRed},
            {20, 30, kMiddle},
            {50, 46, kGreen},
            {50, 44, kMiddle},
            {80, 30, kMiddle},
            {86, 30, kBlue}});
    expect({{50, 14, kWhite}, {50, 16, kMiddle}, {8, 30, kBlack}, {92, 30, kBlack}});
    draw([&](Canvas& canvas) { canvas.picture(*picture, {10, 10, 4, 40}, {5, 5, 5, 5}); });  // too narrow
    expect({{11, 30, kRed}, {13, 30, kBlue}, {15, 30, kBlack}});
}

TEST_F(PictureTest, ASheetsFrameIsPlacedAsIfItWereWhole) {
    writePicture("sheet.png", 60, 40, [](int x, int y) {
        return x >= 20 && x < 40 && y >= 10 && y < 20 ? framed(20, 10, 2)(x - 20, y - 10)
                                                      : Color{255, 0, 255};
    });
    writePicture("cat.png", 4, 4, [](int, int) { return kWhite; });
    EXPECT_EQ(Pictures::get("cat.png")->size, (Size{2, 2}));
    writeText("cats.plist", R"(<sheet picture="sheet.png">
        <frame name="cat.png" area="20 10 20 10" size="40 40" offset="4 2"/></sheet>)");
    Pictures::loadSheet("cats.plist");

    Ref<Sprite> cat = Sprite::create("cat.png");
    EXPECT_EQ(cat->size(), (Size{20, 20}));
    cat->setAnchor({});
    cat->setPosition({10, 10});
    draw(*cat);
    // Twenty pixels from the left and two from the top of the whole.
    expect({{11, 26, kBlack}, {12.5, 26, kRed}, {21.5, 26, kBlue}, {22.5, 26, kBlack}});
    expect({{17, 29.5, kBlack}, {17, 28.5, kGreen}, {17, 24.5, kWhite}, {17, 23.5, kBlack}});
}

// Nobody loads that sheet: the first picture does, here in a process of its own.
TEST_F(PictureTest, MayBeTheFirstOfItsSheet) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    writeText("pictures.plist",
              R"(<sheet picture="absent.png"><frame name="first.png" size="6 4"/></sheet>)");
    EXPECT_EXIT(std::exit(int(Pictures::get("first.png")->size.width)), testing::ExitedWithCode(3), "");
}

TEST_F(PictureTest, APartMayGoOnBeyondThePicture) {
    writePicture("dots.png", 20, 20, [](int x, int) { return x < 10 ? kRed : kBlue; });
    Ref<Sprite> dots = Sprite::create("dots.png");
    dots->setAnchor({});
    dots->setPictureRect({0, 0, 5, 10});
    EXPECT_EQ(dots->size(), (Size{5, 10}));
    draw(*dots);
    expect({{2.5, 5, kRed}, {7, 5, kBlack}});
    dots->setPictureRect({5, 0, 100, 10}, true);
    draw(*dots);
    expect({{2.5, 5, kBlue}, {7.5, 5, kRed}, {92.5, 5, kBlue}, {97.5, 5, kRed}, {50, 15, kBlack}});
}

TEST_F(PictureTest, BarsFillAsFarAsTheirPercentSays) {
    writePicture("bar.png", 80, 40, framed(80, 40, 8));
    LoadingBar bar;
    bar.setPicture("bar.png");
    bar.setAnchor({});
    bar.setSlice({4, 4, 4, 4});
    bar.setPercent(50);
    draw(bar);
    expect({{2, 10, kRed}, {10, 10, kMiddle}, {18, 10, kBlue}, {22, 10, kBlack}});
    bar.setSliced(false);
    bar.setFromRight(true);
    draw(bar);
    expect({{18, 10, kBlack}, {22, 10, kMiddle}, {38, 10, kBlue}});
    for (auto [given, kept] : {std::pair{-5.f, 0.f}, {120.f, 100.f}, {33.3f, 33.3f}}) {
        bar.setPercent(given);
        EXPECT_EQ(bar.percent(), kept);
    }

    RadialProgress pie;
    pie.setPicture("bar.png");
    pie.setAnchor({});
    pie.setPercent(30);
    draw(pie);
    expect({{25, 18, kGreen}, {38, 10, kBlue}, {25, 2, kBlack}, {15, 18, kBlack}});
    pie.setCounterClockwise(true);
    draw(pie);
    expect({{15, 18, kGreen}, {2, 11, kRed}, {25, 18, kBlack}, {15, 2, kBlack}});
}

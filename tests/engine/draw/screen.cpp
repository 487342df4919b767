#include "tests/engine/draw/screen.h"

#include <SDL_image.h>

#include <algorithm>
#include <fstream>

#include "engine/draw/view.h"
#include "engine/platform/window.h"

#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/lsan_interface.h>
using LeaksAllowed = __lsan::ScopedDisabler;
#else
struct LeaksAllowed {
    LeaksAllowed() {}
};
#endif

static constexpr int kWidth = 200, kHeight = 120;

void ScreenTest::SetUpTestSuite() {
    View::setDesignSize({kWidth / 2, kHeight / 2}, FitPolicy::FixedHeight);
    openWindow();
}

void ScreenTest::TearDownTestSuite() {
    Window::close();
    View::setFrameSize({800, 480});
    View::setDesignSize({800, 480}, FitPolicy::FixedHeight);
}

void ScreenTest::openWindow() {
    LeaksAllowed theDriverKeepsSome;
    ASSERT_TRUE(Window::open("test", {kWidth, kHeight}, true));
}

void ScreenTest::draw(const std::function<void(Canvas&)>& drawing) {
    LeaksAllowed theDriverKeepsSome;
    Canvas& canvas = Canvas::screen();
    canvas.beginFrame(kBlack);
    drawing(canvas);
    canvas.endFrame();
    _frame = canvas.frame();
}

void ScreenTest::draw(Node& node) {
    draw([&](Canvas& canvas) { node.visit(canvas); });
}

void ScreenTest::show() {
    LeaksAllowed theDriverKeepsSome;
    while (!Window::show()) {
    }
    _frame = Canvas::screen().frame();
}

void ScreenTest::expect(const std::vector<Spot>& spots) const {
    for (const Spot& spot : spots) {
        const uint8_t* pixel =
            &_frame[size_t((kHeight - 1 - int(spot.y * 2)) * kWidth + int(spot.x * 2)) * 4];
        auto isNear = [](int one, int other) { return std::abs(one - other) <= 2; };
        EXPECT_TRUE(isNear(pixel[0], spot.color.r) && isNear(pixel[1], spot.color.g) &&
                    isNear(pixel[2], spot.color.b))
            << "at " << spot.x << ", " << spot.y << ": " << int(pixel[0]) << " " << int(pixel[1]) << " "
            << int(pixel[2]);
    }
}

void ScreenTest::writePicture(const std::string& name, int width, int height,
                              const std::function<Color(int x, int y)>& pixel) const {
    std::vector<Color> pixels;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) pixels.push_back(pixel(x, y));
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), width, height, 32, width * 4,
                                                              SDL_PIXELFORMAT_RGBA32);
    // As the packer does: without opacity where nothing is clear.
    bool isOpaque = std::ranges::all_of(pixels, [](Color color) { return color.a == 255; });
    SDL_Surface* saved =
        SDL_ConvertSurfaceFormat(surface, isOpaque ? SDL_PIXELFORMAT_RGB24 : SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(surface);
    ASSERT_EQ(IMG_SavePNG(saved, (_folder.path + name).c_str()), 0);
    SDL_FreeSurface(saved);
}

void ScreenTest::writeText(const std::string& name, const std::string& text) const {
    std::ofstream(_folder.path + name) << text;
}

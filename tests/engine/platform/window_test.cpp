#include "engine/platform/window.h"

#include <SDL.h>

#include "engine/draw/pixels.h"
#include "engine/draw/view.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "engine/widgets/shapes.h"
#include "engine/widgets/sprite.h"
#include "engine/widgets/text_field.h"
#include "tests/engine/draw/screen.h"

class WindowTest : public ScreenTest {
protected:
    ~WindowTest() override { Loop::reset(); }

    static Scene* colored(Color color) {
        auto* scene = make<Scene>();
        scene->addChild(make<ColorLayer>(color));
        return scene;
    }
};

TEST_F(WindowTest, FadesFromOneSceneToTheNext) {
    Loop::switchTo(colored(kRed));
    Loop::tick();
    show();
    expect({{50, 30, kRed}});
    Loop::switchTo(colored(kBlue), 0.5f);
    Loop::tick();
    show();
    expect({{50, 30, kRed}});
    for (int i = 0; i < 15; ++i) Loop::tick();
    show();
    expect({{50, 30, {128, 0, 128}}});
    for (int i = 0; i < 15; ++i) Loop::tick();
    show();
    expect({{50, 30, kBlue}});
}

TEST_F(WindowTest, KeepsThePictureUntilTheNextIsWhole) {
    Loop::switchTo(colored(kRed));
    Loop::tick();
    show();
    writePicture("large.png", 200, 120, [](int, int) { return kBlue; });
    auto* next = colored(kGreen);
    next->addChild(Sprite::create("large.png"));
    next->children().back()->setPosition({50, 30});
    Loop::switchTo(next);
    Loop::tick();
    EXPECT_FALSE(Window::show());
    show();
    expect({{50, 30, kBlue}});
    Texture::unloadUndrawn(0);
    std::string saved = Files::get().ownFolder() + "saved.png";
    EXPECT_TRUE(Window::savePicture(saved));  // this one waits
    EXPECT_EQ(Pixels::read(saved).levels()[0].data[2], 255);
}

TEST_F(WindowTest, HandsTheMouseOnInDesignUnits) {
    std::vector<Touch> heard;
    auto* listener = make<TouchListener>();
    listener->began = [&](auto& touch) { return heard.push_back(touch), true; };
    listener->moved = listener->ended = [&](auto& touch) { heard.push_back(touch); };
    Scene* scene = colored(kRed);
    scene->addTouchListener(listener);
    Loop::switchTo(scene);
    Loop::tick();

    auto push = [](unsigned type, int x, int y) {
        SDL_Event event{};
        event.type = type;
        if (type == SDL_MOUSEMOTION) {
            event.motion.state = SDL_BUTTON_LMASK;
            event.motion.x = x, event.motion.y = y;
        } else {
            event.button.button = SDL_BUTTON_LEFT;
            event.button.state = type == SDL_MOUSEBUTTONDOWN;
            event.button.x = x, event.button.y = y;
        }
        SDL_PushEvent(&event);
    };
    push(SDL_MOUSEBUTTONDOWN, 50, 20);
    push(SDL_MOUSEMOTION, 60, 30);
    push(SDL_MOUSEBUTTONUP, 60, 30);
    EXPECT_TRUE(Window::takeInput());
    Loop::tick();
    ASSERT_EQ(heard.size(), 3u);
    EXPECT_LT(heard[0].now.distanceTo({25, 50}), 0.01f);
    EXPECT_EQ(heard[2].phase, TouchPhase::Ended);
    EXPECT_LT(heard[2].now.distanceTo({30, 45}), 0.01f);
}

TEST_F(WindowTest, EndsTypingWhenThePhoneClosesItsKeyboard) {
    Scene* scene = colored(kRed);
    auto* field = make<TextField>();
    field->setSize({100, 60});
    field->setPosition({50, 30});
    scene->addChild(field);
    Loop::switchTo(scene);
    Loop::tick();
    for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
        Input::finger(0, phase, {50, 30});
        Loop::tick();
    }
    Window::takeInput();
    EXPECT_TRUE(field->isEditing());
    SDL_StopTextInput();  // as its back key does
    Window::takeInput();
    EXPECT_FALSE(field->isEditing());
}

TEST_F(WindowTest, TellsOfTheBackgroundButNotOfAReturnOnlyToEnd) {
    std::string heard;
    Window::onBackground([&](bool away) { heard += away ? "away " : "back "; });
    auto take = [](std::initializer_list<unsigned> types) {
        for (unsigned type : types) {
            SDL_Event event{};
            event.type = type;
            SDL_PushEvent(&event);
        }
        return Window::takeInput();
    };
    EXPECT_TRUE(take({SDL_APP_WILLENTERBACKGROUND, SDL_APP_DIDENTERFOREGROUND, SDL_APP_WILLENTERBACKGROUND}));
    EXPECT_FALSE(take({SDL_QUIT, SDL_APP_DIDENTERFOREGROUND}));
    EXPECT_EQ(heard, "away back away ");
    Window::onBackground(nullptr);
    Window::takeInput();
}

TEST_F(WindowTest, KeepsItsShapeUntilTheNextScene) {
    Loop::switchTo(colored(kRed));
    Loop::tick();
    Window::takeInput();
    Size pixels = View::frameSize(), seen = View::visibleSize();
    SDL_Window* window = SDL_GetWindowFromID(1);
    for (Uint32 id = 2; !window; ++id) window = SDL_GetWindowFromID(id);
    SDL_SetWindowSize(window, int(pixels.width) * 3, int(pixels.height) * 2);
    Window::takeInput();
    EXPECT_EQ(View::frameSize(), pixels * 2);
    EXPECT_EQ(View::visibleSize(), seen);
    EXPECT_EQ(make<Scene>()->size(), (Size{seen.width * 1.5f, seen.height}));
    EXPECT_EQ(View::visibleSize(), (Size{seen.width * 1.5f, seen.height}));
    SDL_SetWindowSize(window, int(pixels.width), int(pixels.height));
    Window::takeInput();
    make<Scene>();
}

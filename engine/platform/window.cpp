#include "engine/platform/window.h"

#include <SDL.h>
#include <SDL_image.h>

#include <cmath>

#include "engine/base/log.h"
#include "engine/draw/canvas.h"
#include "engine/draw/view.h"
#include "engine/scene/input.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"

namespace {
constexpr int kMouse = 0;  // counts as a finger while its button is down

SDL_Window* s_window = nullptr;
SDL_GLContext s_context = nullptr;
bool s_hidden = false, s_away = false;
std::function<void(bool)> s_background;

Weak<Scene> s_fading;                               // the scene on the picture below
Ref<Picture>& s_fadingPicture = *new Ref<Picture>;  // for good: the driver may end first

Size measure() {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(s_window, &width, &height);
    return {float(width), float(height)};
}

// --- Input

Vec2 pointAt(float x, float y) {  // fractions of the window, y down
    Size window = measure();
    return Vec2{x * window.width, (1 - y) * window.height} / View::scale();
}

Vec2 mouseAt(int x, int y) {
    int width = 1, height = 1;
    SDL_GetWindowSize(s_window, &width, &height);
    return pointAt(float(x) / float(width), float(y) / float(height));
}

void takeFinger(const SDL_TouchFingerEvent& event, TouchPhase phase) {
    Input::finger(kMouse + 1 + int(event.fingerId & 0xFFFFFF), phase, pointAt(event.x, event.y));
}

KeyEvent keyOf(SDL_Keycode code) {
    switch (code) {
        case SDLK_AC_BACK:
        case SDLK_ESCAPE:
            return {Key::Back};
        case SDLK_LEFT:
            return {Key::Left};
        case SDLK_RIGHT:
            return {Key::Right};
        case SDLK_UP:
            return {Key::Up};
        case SDLK_DOWN:
            return {Key::Down};
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return {Key::Enter};
        case SDLK_SPACE:
            return {Key::Space};
        case SDLK_BACKSPACE:
            return {Key::Backspace};
    }
    bool isSign = code > SDLK_SPACE && !(code & SDLK_SCANCODE_MASK) && code != SDLK_DELETE;
    return isSign ? KeyEvent{Key::Character, char32_t(code)} : KeyEvent{};
}

void setAway(bool away) {
    if (std::exchange(s_away, away) != away && s_background) s_background(away);
}

void takeWindowEvent(int event) {
    if (event == SDL_WINDOWEVENT_SIZE_CHANGED) View::fitInto(measure());
    if (event == SDL_WINDOWEVENT_MINIMIZED) setAway(true);
    if (event == SDL_WINDOWEVENT_RESTORED) setAway(false);
}

// --- Pictures

void draw(Scene* scene, bool waits) {
    Canvas::screen().beginFrame({0, 0, 0, 255}, waits);
    if (scene) scene->visit(Canvas::screen());
}

bool draw(bool waits) {
    Canvas& canvas = Canvas::screen();
    auto fading = Loop::fading();
    if (fading.scene != s_fading) {
        s_fading = fading.scene;
        s_fadingPicture = nullptr;
        if (fading.scene) {
            draw(fading.scene, true);  // it was on the screen just now
            s_fadingPicture = canvas.copyFrame();
        }
    }
    draw(Loop::scene(), waits);
    if (s_fadingPicture) {
        canvas.enter({}, {255, 255, 255, uint8_t(std::lround(fading.opacity * 255))});
        canvas.picture(*s_fadingPicture, {{}, View::visibleSize()});
        canvas.leave();
    }
    return canvas.endFrame();
}

bool hasRoom(Size pixels) {
    constexpr int kTitleBar = 40;  // pixels
    SDL_Rect room;
    return SDL_GetDisplayUsableBounds(0, &room) != 0 ||
           (room.w >= int(pixels.width) && room.h >= int(pixels.height) + kTitleBar);
}
}

bool Window::open(const std::string& title, Size pixels, bool hidden, bool fits) {
    close();
    if (hidden) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");  // the game hears it, not the system
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        logWarning("no window: %s", SDL_GetError());
        return false;
    }
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    for (auto channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE, SDL_GL_ALPHA_SIZE})
        SDL_GL_SetAttribute(channel, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, 0);

    unsigned flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
#ifdef __ANDROID__
    flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;  // or the phone's own bars stay
#endif
    if (fits && !hasRoom(pixels)) flags |= SDL_WINDOW_MAXIMIZED;
    s_window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                int(pixels.width), int(pixels.height), flags);
    s_context = s_window ? SDL_GL_CreateContext(s_window) : nullptr;
    if (!s_context) {
        logWarning("no window: %s", SDL_GetError());
        close();
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return false;
    }
    s_hidden = SDL_GetCurrentVideoDriver() == std::string_view("offscreen");  // also where no display answers
    if (s_hidden) SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");                 // plays, but nobody hears it
    SDL_GL_SetSwapInterval(1);
    s_away = false;  // the one before may have ended while it rested
    // Or the first scene is drawn for the size before.
    if (flags & SDL_WINDOW_MAXIMIZED) SDL_PumpEvents();
    View::setFrameSize(measure());
    Canvas::contextChanged(true);
    return true;
}

bool Window::isHidden() {
    return s_hidden;
}

void Window::close() {
    s_fadingPicture = nullptr;
    if (s_context) {
        Canvas::contextChanged(false);
        SDL_GL_DeleteContext(std::exchange(s_context, nullptr));
    }
    if (!s_window) return;
    SDL_DestroyWindow(std::exchange(s_window, nullptr));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Window::takeInput() {
    for (SDL_Event event; SDL_PollEvent(&event);) {
        switch (event.type) {
            case SDL_QUIT:
                return false;  // and hears no more: a phone may have woken it only to end it
            case SDL_APP_LOWMEMORY:
                Texture::unloadUndrawn(1);
                break;
            case SDL_RENDER_DEVICE_RESET:  // a phone may take the graphics context while the game rests
                s_context = SDL_GL_GetCurrentContext();
                Canvas::contextChanged(true);
                break;
            case SDL_APP_WILLENTERBACKGROUND:
                setAway(true);
                break;
            case SDL_APP_DIDENTERFOREGROUND:
                setAway(false);
                break;
            case SDL_WINDOWEVENT:
                takeWindowEvent(event.window.event);
                break;

            case SDL_FINGERDOWN:
                takeFinger(event.tfinger, TouchPhase::Began);
                break;
            case SDL_FINGERMOTION:
                takeFinger(event.tfinger, TouchPhase::Moved);
                break;
            case SDL_FINGERUP:
                takeFinger(event.tfinger, TouchPhase::Ended);
                break;
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP:
                if (event.button.button == SDL_BUTTON_LEFT)
                    Input::finger(kMouse, event.button.state ? TouchPhase::Began : TouchPhase::Ended,
                                  mouseAt(event.button.x, event.button.y));
                break;
            case SDL_MOUSEMOTION:
                if (event.motion.state & SDL_BUTTON_LMASK)
                    Input::finger(kMouse, TouchPhase::Moved, mouseAt(event.motion.x, event.motion.y));
                break;

            case SDL_KEYDOWN:
            case SDL_KEYUP: {
                KeyEvent key = keyOf(event.key.keysym.sym);
                if (!event.key.repeat || key.key == Key::Backspace) Input::key(key, event.key.state);
                break;
            }
            case SDL_TEXTINPUT:
                Input::typed(event.text.text);
                break;
        }
    }
    // A phone's back key closes the keyboard, and the game doesn't hear it.
    if (Typist* typist = Input::typist(); typist && !SDL_IsTextInputActive()) typist->finish();
    return true;
}

void Window::onBackground(std::function<void(bool)> callback) {
    s_background = std::move(callback);
}

bool Window::show() {
    if (!s_context) return true;
    Texture::receive();
    if (!draw(false)) return false;
    if (!s_hidden) SDL_GL_SwapWindow(s_window);
    return true;
}

bool Window::savePicture(const std::string& path) {
    if (!s_context) return false;
    draw(true);  // what was shown is gone from the buffer
    auto pixels = Canvas::screen().frame();
    int width = int(View::frameSize().width), height = int(View::frameSize().height);
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), width, height, 32, width * 4,
                                                              SDL_PIXELFORMAT_RGBA32);
    bool saved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
    SDL_FreeSurface(surface);
    if (!saved) logWarning("can't write %s: %s", path, SDL_GetError());
    return saved;
}

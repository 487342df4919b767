#include "engine/services/device.h"

#include <SDL.h>

#include "engine/draw/view.h"

static SDL_Haptic* openMotor() {  // null without one, which SDL's calls take
    SDL_InitSubSystem(SDL_INIT_HAPTIC);
    SDL_Haptic* motor = SDL_HapticOpen(0);
    SDL_HapticRumbleInit(motor);
    return motor;
}

namespace {
class SdlDevice : public Device {
public:
    std::string language() override {
        SDL_Locale* preferred = SDL_GetPreferredLocales();
        std::string language = preferred && preferred->language ? preferred->language : "en";
        SDL_free(preferred);
        return language;
    }

    void openUrl(const std::string& url) override { SDL_OpenURL(url.c_str()); }

    void keepAwake(bool awake) override { awake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }

    void vibrate(float seconds) override {
        static SDL_Haptic* motor = openMotor();
        SDL_HapticRumblePlay(motor, 1, Uint32(seconds * 1000));
    }

    void showKeyboard(bool shown, const Rect& field) override {
        float scale = View::scale(), top = View::frameSize().height - field.maxY() * scale;
        SDL_Rect pixels{int(field.x * scale), int(top), int(field.width * scale), int(field.height * scale)};
        SDL_SetTextInputRect(&pixels);  // a phone lifts it above the keyboard
        shown ? SDL_StartTextInput() : SDL_StopTextInput();
    }

    void copyText(const std::string& text) override { SDL_SetClipboardText(text.c_str()); }

    void leaveApp() override {
        SDL_Event event{};
        event.type = SDL_QUIT;
        SDL_PushEvent(&event);
    }
};
}

Device& Device::own() {
    static SdlDevice device;
    return device;
}

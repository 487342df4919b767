// Effects and music, as far as the player wants to hear them.
#pragma once

#include <string>

class cSound {
public:
    static int playSFX(const std::string& path, bool loop = false);  // -1 while sound is off
    static void stopSFX(int id);
    static void playClick() { playSFX("sounds/mouse_click.mp3"); }

    static void playMusic(const std::string& path, bool loop = true);  // in place of the track before
    static void stopMusic();
    static void pauseMusic();
    static void resumeMusic();

    // Switching sound off ends the music, too. Music that was switched off begins again with the next track.
    static void setEnableSound(bool on);
    static void setEnableMusic(bool on);
    static void checkSave();  // takes both switches from the settings

    static void stopSound();  // all of it, as the next two
    static void pauseAll();
    static void resumeAll();

    inline static bool _isSoundEnable = true, _isMusicEnable = true;
    inline static int _musicPlayingId = -1;  // of the last track, also after its end
};

// Sounds and music.
#pragma once

#include <string>

class Audio {
public:
    virtual ~Audio() = default;

    // Any number of effects, and one music track: what lasts long and loops belongs to the music. Ids are not
    // given twice, so an id that has ended may be used without harm; -1 where nothing plays.
    virtual int play(const std::string& path, bool loop, float volume = 1) = 0;
    virtual int playMusic(const std::string& path, bool loop, float volume = 1) = 0;
    virtual void stop(int id) = 0;
    virtual void pause(int id) = 0;
    virtual void resume(int id) = 0;
    virtual void stopAll() = 0;
    virtual void pauseAll() = 0;
    virtual void resumeAll() = 0;

    static Audio& get();
    static Audio* use(Audio* audio);  // returns the one before; null goes back to the device's own
};

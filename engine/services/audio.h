// Sounds and music.
#pragma once

#include <string>

#include "engine/services/service.h"

class Audio : public Service<Audio> {
public:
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

    static Audio& own();
};

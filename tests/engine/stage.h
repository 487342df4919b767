// A running scene to try things on, and ticks by hand.
#pragma once

#include <gtest/gtest.h>

#include "engine/scene/loop.h"
#include "engine/scene/scene.h"

class Stage : public testing::Test {
protected:
    Stage() {
        Loop::reset();
        Loop::switchTo(make<Scene>());
        Loop::tick();
    }
    void TearDown() override { Loop::reset(); }  // what the scene refers to must be members of the fixture

    static void ticks(int count) {
        while (count-- > 0) Loop::tick();
    }
    static Scene* scene() { return Loop::scene(); }

    template <class T = Node>
    T* add(Vec2 position = {}, Size size = {}) {
        T* node = make<T>();
        node->setPosition(position);
        node->setSize(size);
        scene()->addChild(node);
        return node;
    }

    static void press(Vec2 at, int finger = 0) { touch(TouchPhase::Began, at, finger); }
    static void move(Vec2 at, int finger = 0) { touch(TouchPhase::Moved, at, finger); }
    static void release(Vec2 at, int finger = 0) { touch(TouchPhase::Ended, at, finger); }
    static void tap(Vec2 at) {
        press(at);
        release(at);
    }

private:
    static void touch(TouchPhase phase, Vec2 at, int finger) {
        Input::finger(finger, phase, at);
        Loop::tick();
    }
};

// Short pulses that the player feels. The phone makes them all alike.
#pragma once

class cHaptics {
public:
    static void impact(int /*style*/) { pulse(); }
    static void notify(int /*type*/) { pulse(); }
    static void select() { pulse(); }

    inline static bool _isOn = true;  // the player wants them

private:
    static void pulse();
};

namespace cGameUtils {
void vibrate(float = 0);  // if the player wants it
}

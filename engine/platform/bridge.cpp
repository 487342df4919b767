#include "engine/services/scripted_bridge.h"

Bridge& Bridge::own() {  // a desktop has no Java side
    static ScriptedBridge bridge;
    return bridge;
}

#include "engine/platform/java_bridge.h"
#include "engine/services/scripted_bridge.h"

Bridge& Bridge::own() {
    static ScriptedBridge nobody;  // a desktop has no Java side
    Bridge* java = javaBridge();
    return java ? *java : nobody;
}

// Named events: whoever changes something says so by name, whoever shows it listens (Node::listen).
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/object.h"

struct Event {
    std::string_view name;
    std::string_view text;  // empty unless sent with one
    int64_t number = 0;
    Object* object = nullptr;
};

// Runs every listener whose node is in the running scene, before it returns. Listeners may send events, add
// and remove listeners, and remove their own node.
void sendEvent(const Event& event);
inline void sendEvent(std::string_view name) {
    sendEvent(Event{name});
}
inline void sendEvent(std::string_view name, std::string_view text) {
    sendEvent(Event{name, text});
}
inline void sendEvent(std::string_view name, const char* text) {
    sendEvent(Event{name, text});
}
inline void sendEvent(std::string_view name, int64_t number) {
    sendEvent(Event{name, {}, number});
}
inline void sendEvent(std::string_view name, int number) {
    sendEvent(Event{name, {}, number});
}

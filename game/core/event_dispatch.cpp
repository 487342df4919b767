#include "game/core/event_dispatch.h"

void cEventDispatch::addEvent(cEventComponent* component) {
    _components.add(component);
}

void cEventDispatch::removeEvent(cEventComponent* component) {
    _components.removeFirst(component);
}

void cEventDispatch::dispatch(std::string_view name) {
    _components.forEach([name](cEventComponent& component) {
        if (component._eventName == name && component._eventCallback) component._eventCallback();
    });
}

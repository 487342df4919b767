// Named events for objects that are no nodes; nodes listen with Node::listen.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "game/core/listener_list.h"
#include "game/core/singleton.h"

// Base of who wants to hear one event. It must take itself off the list before it dies.
class cEventComponent {
protected:
    friend class cEventDispatch;
    std::string _eventName;
    std::function<void()> _eventCallback;
};

// Reached through cSingleton<cEventDispatch>.
class cEventDispatch {
public:
    void addEvent(cEventComponent* component);  // one that is added twice hears everything twice
    void removeEvent(cEventComponent* component);
    void dispatch(std::string_view name);

private:
    ListenerList<cEventComponent*> _components;
};

#include "engine/scene/event.h"

#include <algorithm>
#include <unordered_map>

#include "engine/scene/node_extras.h"

namespace {
struct Channel {
    std::vector<Ref<EventListener>> listeners;
    size_t tidyAt = 16;
    int sending = 0;

    void tidy() {
        if (sending || listeners.size() < tidyAt) return;
        std::erase_if(listeners, [](auto& listener) { return !listener->node; });
        tidyAt = std::max<size_t>(16, listeners.size() * 2);
    }
};

struct Hash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

auto& channels() {
    static std::unordered_map<std::string, Channel, Hash, std::equal_to<>> all;
    return all;
}
}

void sendEvent(const Event& event) {
    auto found = channels().find(event.name);
    if (found == channels().end()) return;
    Channel& channel = found->second;
    ++channel.sending;
    for (size_t i = 0, count = channel.listeners.size(); i < count; ++i) {
        EventListener* listener = channel.listeners[i];  // none is dropped while something is being sent
        if (listener->node && listener->node->isRunning()) listener->callback(event);
    }
    --channel.sending;
}

void Node::listen(std::string_view event, std::function<void(const Event&)> callback) {
    auto listener = makeRef<EventListener>();
    listener->node = this;
    listener->event = event;
    listener->callback = std::move(callback);
    extras().events.push_back(listener);
    Channel& channel = channels()[listener->event];
    channel.tidy();
    channel.listeners.push_back(std::move(listener));
}

void Node::unlisten(std::string_view event) {
    if (!_extras) return;
    std::erase_if(_extras->events, [&](auto& listener) {
        if (listener->event != event) return false;
        listener->node = nullptr;
        return true;
    });
}

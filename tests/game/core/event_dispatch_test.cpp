#include "game/core/event_dispatch.h"

#include <gtest/gtest.h>

class Badge : public cEventComponent {
public:
    Badge(std::string name, std::function<void()> callback) {
        _eventName = std::move(name);
        _eventCallback = std::move(callback);
    }
};

TEST(EventDispatch, SkipsNobodyWhileBadgesComeAndGo) {
    cEventDispatch events;
    std::string heard;
    Badge other("refeshskipads", [&] { heard += 'x'; });
    Badge silent("RefeshSkipAds", {});
    Badge third("RefeshSkipAds", [&] { heard += '3'; });
    Badge second("RefeshSkipAds", [&] { heard += '2'; });
    Badge first("RefeshSkipAds", [&] {
        heard += '1';
        events.removeEvent(&first);
        events.addEvent(&third);
    });
    for (Badge* badge : {&other, &silent, &first, &second, &second}) events.addEvent(badge);
    events.dispatch("RefeshSkipAds");
    EXPECT_EQ(heard, "1223");
    events.removeEvent(&second);
    events.removeEvent(&first);
    events.dispatch("RefeshSkipAds");
    EXPECT_EQ(heard, "122323");
}

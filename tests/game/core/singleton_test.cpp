#include "game/core/singleton.h"

#include <gtest/gtest.h>

#include <string>

static std::string story;

struct Store : DroppedAtReload {
    int value = 7;
    ~Store() { story += "store "; }
};
struct Profile : DroppedAtReload {
    int seen = cSingleton<Store>::GetInstance()->value;
    ~Profile() { story += "profile "; }
};
struct Tables {
    Tables* self = nullptr;
    void onFirstUse() { self = cSingleton<Tables>::GetInstance(); }
};

TEST(Singletons, DropWhatTheyKeptOfThePlayerAtAReload) {
    cSingleton<Profile>::GetInstance()->seen = 8;
    auto* tables = cSingleton<Tables>::GetInstance();
    EXPECT_EQ(tables->self, tables);
    story.clear();
    DroppedAtReload::dropAll();
    EXPECT_EQ(story, "profile store ") << "the store last: others may still need it";
    EXPECT_EQ(cSingleton<Profile>::GetInstance()->seen, 7);
    EXPECT_EQ(cSingleton<Tables>::GetInstance(), tables);
    DroppedAtReload::dropAll();
    cSingleton<Tables>::DeleteInstance();
}

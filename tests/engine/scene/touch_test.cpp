#include "engine/widgets/scroll_view.h"
#include "tests/engine/stage.h"

namespace {
struct Fingers : Stage {
    // A list of 100x100 at (0, 0) whose content is 300 high, with one row on top that fills the view.
    ScrollView* list = nullptr;
    Widget* row = nullptr;
    std::string log;

    void makeList(bool rowSwallows) {
        list = add<ScrollView>({50, 50}, {100, 100});
        list->setInnerSize({100, 300});
        row = make<Widget>();
        row->setTouchable(true);
        row->setSwallowing(rowSwallows);
        row->setSize({100, 300});
        row->setPosition({50, 150});
        list->addChild(row);
        row->onClick([this] { log += "click "; });
        row->onTouch([this](const Touch& touch) { log += name(touch); });
        list->onTouch([this](const Touch& touch) { log += "list-" + name(touch); });
    }
    static std::string name(const Touch& touch) {
        return std::array{"began ", "moved ", "ended ", "cancelled "}[int(touch.phase)];
    }
};
}

TEST_F(Fingers, AScrollingListTakesTheFingerFromRowsThatSwallow) {
    makeList(true);
    press({50, 50});
    move({50, 53});  // still a tap
    move({50, 90});
    move({50, 95});
    release({50, 95});
    EXPECT_EQ(log, "began list-began moved list-moved cancelled list-moved list-moved list-ended ");
    EXPECT_GT(list->percentVertical(), 10);
}

TEST_F(Fingers, AListTakesTheFingerFromRowsThatLetItThroughToo) {
    makeList(false);
    press({50, 50});
    move({50, 90});
    release({50, 90});
    EXPECT_EQ(log, "began list-began cancelled list-moved list-ended ");
    EXPECT_GT(list->percentVertical(), 10);
    list->setTouchable(false);
    list->jumpToPercentVertical(0);
    press({50, 50});
    move({50, 90});
    EXPECT_EQ(list->percentVertical(), 0);
}

TEST_F(Fingers, AListScrollsFromARowThatIsDisabled) {
    makeList(true);
    row->setEnabled(false);
    press({50, 50});
    move({50, 90});
    release({50, 90});
    EXPECT_EQ(log, "list-began list-moved list-ended ");
    EXPECT_GT(list->percentVertical(), 10);
}

TEST_F(Fingers, OutsideAClippingViewNothingIsHit) {
    makeList(true);
    tap({50, -50});  // the row is that long, the list is not
    EXPECT_EQ(log, "");
}

TEST_F(Fingers, AClickMayRemoveItsRowAndGoOn) {
    makeList(true);
    std::string said;
    row->onClick([this, &said, captured = std::string("a text too long to stand in the closure itself")] {
        row->removeFromParent();
        row->onClick(nullptr);
        sendEvent("row_gone");
        said = captured;
    });
    tap({50, 50});
    EXPECT_EQ(said, "a text too long to stand in the closure itself");
}

// What appears under a finger isn't what its second tap is for; what was tapped can be tapped as fast as one
// likes, and what lies beside it as well.
TEST_F(Fingers, ReachNothingNewWithASecondTap) {
    std::string hit;
    auto button = [&](const char* name, Vec2 at) {
        auto* made = add<Widget>(at, {50, 50});
        made->setTouchable(true);
        made->onClick([&hit, name] { hit += name; });
        return made;
    };
    auto* send = button("send ", {50, 50});
    button("beside ", {100, 50});
    tap({50, 50});
    tap({50, 50});
    tap({100, 50});
    EXPECT_EQ(hit, "send send beside ");

    tap({50, 50});
    auto* question = button("yes ", {50, 50});
    hit.clear();
    for (int i = 0; i < 3; ++i, ticks(8)) tap({55, 55});
    EXPECT_EQ(hit, "") << "neither it nor what it covers";
    ticks(8);
    tap({55, 55});
    question->removeFromParent();
    send->removeFromParent();
    EXPECT_EQ(hit, "yes ");

    for (const char* page : {"second ", "first "}) button(page, {50, 50})->setInSeries(true);
    hit.clear();
    ticks(40);
    tap({50, 50});
    scene()->children().back()->removeFromParent();
    tap({50, 50});
    EXPECT_EQ(hit, "first second ") << "one way back after the other";
}

TEST_F(Fingers, PayNothingWhileTheyTapOnAndOn) {
    int payments = 0;
    auto button = [&](std::function<void()> click) {
        auto* made = add<Widget>({50, 50}, {50, 50});
        made->setTouchable(true);
        made->onClick(std::move(click));
        return made;
    };
    auto offer = [&] {
        payments = 0;
        ticks(40);
        button([&] { button([&] { ++payments; })->setCostly(true); });
    };
    offer();
    for (int i = 0; i < 5; ++i, ticks(13)) tap({50, 50});
    EXPECT_EQ(payments, 0);
    ticks(30);
    for (int i = 0; i < 5; ++i, ticks(13)) tap({50, 50});
    EXPECT_EQ(payments, 2) << "now the player knows it, and taps on for more";

    offer();
    for (int i = 0; i < 3; ++i, ticks(23)) tap({50, 50});
    EXPECT_EQ(payments, 1) << "who asks again with a pause means it";
    offer();
    for (int i = 0; i < 8; ++i, ticks(13)) tap({50, 50});
    EXPECT_EQ(payments, 1) << "and at last also who doesn't pause";

    payments = 0;
    ticks(40);
    button([&] {
        if (++payments > 1) return;
        auto* news = button([] {});
        news->onClick([news] { news->removeFromParent(); });
    })->setCostly(true);
    for (int i = 0; i < 7; ++i, ticks(13)) tap({50, 50});
    EXPECT_EQ(payments, 2) << "news came between, but this price is known";
}

TEST_F(Fingers, MeanWhatThePlayerSees) {
    struct Way {
        Vec2 from, to;
        Way(Vec2 from, Vec2 to) : from(from), to(to) {}
        Way(Vec2 tap) : Way(tap, tap) {}
    };
    struct Case {
        const char* name;
        std::vector<Way> ways;  // quickly one after the other
        std::string clicked;
    };
    constexpr Vec2 kRow{50, 50}, kPaper{250, 69}, kPlus{250, 50}, kNext{277, 50}, kSend{400, 50},
        kYes{425, 50}, kLate{330, 50}, kGone{470, 50};
    const Case kCases[]{
        {"beside a button, then on it", {kPaper, kPlus}, "plus "},
        {"on a button and its neighbour", {kPlus, kNext, kPlus}, "plus next plus "},
        {"on what a tap has brought up beside its button", {kSend, kYes, kSend}, "send send "},
        {"on what has come by itself", {kLate, kLate, kLate}, "late "},
        {"on what goes away, and lays another bare", {kGone, kGone}, "gone "},
        {"with a trembling finger", {Way(kRow, kRow + Vec2{6, 6})}, "row "},
        {"across a list", {Way(kRow, kRow + Vec2{12, 0}), Way(kRow, kRow - Vec2{30, 0})}, ""},
        {"on a gliding list, then on one that rests", {Way({50, 20}, {50, 60}), kRow, kRow}, "row "},
    };
    for (auto& [name, ways, clicked] : kCases) {
        Loop::switchTo(make<Scene>());
        ticks(40);
        std::string hit;
        auto button = [&](const char* word, Vec2 at) {
            auto* made = add<Widget>(at, {26, 26});
            made->setTouchable(true);
            made->onClick([&hit, word] { hit += word; });
            return made;
        };
        makeList(true);
        row->onClick([&] { hit += "row "; });
        add<Widget>({300, 50}, {400, 100})->setTouchable(true);  // the paper below them
        button("plus ", kPlus);
        button("next ", kNext);
        button("send ", kSend)->onClick([&] {
            hit += "send ";
            button("yes ", kYes);
        });
        button("bare ", kGone);
        auto* gone = button("", kGone);
        gone->onClick([&] {
            hit += "gone ";
            gone->removeFromParent();
        });
        scene()->after(0.1f, "late", [&] { button("late ", kLate); });
        for (auto& [from, to] : ways) {
            press(from);
            move((from + to) / 2);
            move(to);
            release(to);
        }
        EXPECT_EQ(hit, clicked) << name;
    }
}

TEST_F(Fingers, GoToTheTopmostAndDisabledWidgetsHoldThemBack) {
    std::string hit;
    auto widget = [&](const char* name, int z) {
        auto* made = make<Widget>();
        made->setSize({100, 100});
        made->setPosition({50, 50});
        made->setTouchable(true);
        made->onClick([&hit, name] { hit += name; });
        scene()->addChild(made, z);
        return made;
    };
    auto *low = widget("low ", 0), *high = widget("high ", 5), *middle = widget("middle ", 1);
    tap({50, 50});
    auto tapLater = [] { ticks(40), tap({50, 50}); };
    high->setEnabled(false);
    tapLater();
    high->setTouchable(false);
    tapLater();
    middle->setVisible(false);
    tapLater();
    low->setTouchZoneMore({-10, -10, 20, 20});
    tap({105, 50});
    press({50, 50});
    release({300, 300});  // outside: no click
    EXPECT_EQ(hit, "high middle low low ");
}

TEST_F(Fingers, ClickAButtonOnceThoughTwoOfThemLieOnIt) {
    int clicks = 0;
    auto* button = make<Widget>();
    button->setSize({100, 100});
    button->setPosition({50, 50});
    button->setTouchable(true);
    button->onClick([&] { ++clicks; });
    scene()->addChild(button);
    press({40, 40}, 0);
    press({60, 60}, 1);
    release({60, 60}, 1);
    release({40, 40}, 0);
    EXPECT_EQ(clicks, 1);
    tap({50, 50});
    EXPECT_EQ(clicks, 2);
}

TEST_F(Fingers, RawListenersHearOneFingerOrAll) {
    std::string heard;
    auto* node = add();
    auto* one = node->addTouchListener(make<TouchListener>());
    one->began = [&](const Touch&) { return heard += "one ", true; };
    auto* all = node->addTouchListener(make<MultiTouchListener>());
    all->moved = [&](std::span<const Touch> touches) { heard += std::to_string(touches.size()) + " "; };
    press({10, 10}, 0);
    press({20, 20}, 1);
    Input::finger(0, TouchPhase::Moved, {11, 10});
    Input::finger(1, TouchPhase::Moved, {25, 20});
    ticks(1);
    EXPECT_EQ(heard, "one 2 ");
    one->everyFinger = true;
    press({30, 10}, 2);
    EXPECT_EQ(heard, "one 2 one ");
    one->enabled = false;
    release({11, 10}, 0);
    press({10, 10}, 0);
    EXPECT_EQ(heard, "one 2 one ");
}

TEST_F(Fingers, AreForgottenByWhatLeftUnderThem) {
    makeList(true);
    auto* one = list->addTouchListener(make<TouchListener>());
    one->began = [this](const Touch&) { return log += "one ", true; };
    one->moved = one->cancelled = [this](const Touch&) { log += "more "; };
    press({50, 50});
    row->removeFromParent();
    list->removeListener(one);
    log.clear();
    move({50, 52});
    EXPECT_EQ(log, "list-moved ");
    press({300, 300});  // the end of the first never came
    EXPECT_EQ(log, "list-moved list-cancelled ");
}

TEST_F(Fingers, TheBackKeyGoesToTheTopmostVisibleNodeThatUsesIt) {
    std::string heard;
    auto *game = add(), *dialog = add(), *hint = add();
    game->onBackKey([&] { return heard += "game ", true; });
    dialog->onBackKey([&] { return heard += "dialog ", true; });
    hint->onBackKey([&] { return heard += "hint ", false; });
    auto back = [] {
        Input::key({Key::Back}, true);
        Input::key({Key::Back}, false);
        ticks(1);
    };
    back();
    dialog->setVisible(false);
    back();
    EXPECT_EQ(heard, "hint dialog hint game ");
}

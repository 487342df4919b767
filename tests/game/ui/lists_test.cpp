// Items in rows and columns.
#include "game/ui/node_arrangement.h"
#include "game/ui/spare/scroll_view_col.h"
#include "game/ui/spare/scroll_view_component.h"
#include "tests/engine/stage.h"

namespace {
struct Lists : Stage {
    ScrollView* view = add<ScrollView>({}, {300, 100});

    void addItems(int count, Size size) {
        for (int i = 0; i < count; ++i) {
            Node* item = make<Node>();
            item->setSize(size);
            view->addChild(item);
        }
    }
    Vec2 place(size_t index) { return view->children()[index]->position(); }
};
}

TEST_F(Lists, ColumnsMakeTheirItemsAndPlaceThem) {
    auto* columns = make<cScrollViewCol>();
    view->addComponent(columns);
    columns->_createItem = [](int index) {
        Node* item = make<Node>();
        item->setTag(index);
        return item;
    };
    columns->load(3, {}, {105, 130});
    EXPECT_EQ(columns->getByIndex(5), nullptr);
    EXPECT_EQ(columns->at(-1), nullptr);
    for (int i = 0; i < 7; ++i) EXPECT_EQ(columns->getByIndex(i)->tag(), i);
    EXPECT_EQ(columns->getContentSize(), (Size{210, 260}));
    columns->reArrange();
    EXPECT_EQ(view->innerSize(), (Size{315, 390}));
    EXPECT_EQ(place(6), (Vec2{0, 0}));
    EXPECT_EQ(place(4), (Vec2{105, 130}));

    columns->clear();
    EXPECT_TRUE(view->children().empty());
    columns->load(0, {}, {100, 50});  // as one column
    columns->getByIndex(0);
    columns->reArrange();
    EXPECT_EQ(place(0), (Vec2{0, 50})) << "a short list hangs from the top";
}

TEST_F(Lists, RowsSkipWhatIsHidden) {
    addItems(4, {100, 30.7f});
    view->children()[1]->setVisible(false);
    for (auto& item : view->children()) item->setScale(0.5f);
    cGameUtils::reArrangeHorizontal(view, {5, 7}, 8, 10);
    EXPECT_EQ(place(2), (Vec2{65, 7}));
    EXPECT_EQ(place(3), (Vec2{125, 7}));
    EXPECT_EQ(view->innerSize().width, 300);

    cGameUtils::reArrangeVertical(view, {5, 0}, {0, 20});
    EXPECT_EQ(place(3), (Vec2{5, 0}));
    EXPECT_EQ(place(0), (Vec2{5, 60}));
    cGameUtils::reArrangeVertical2(view, {5, 0}, {});
    EXPECT_EQ(place(3), (Vec2{5, 70}));
    EXPECT_EQ(place(0), (Vec2{5, 10}));
}

TEST_F(Lists, GridsFillFromTheTopLeft) {
    addItems(7, {100, 50});
    cGameUtils::rearrangeScrollviewHVCenter(view, 3, {});
    EXPECT_EQ(view->innerSize().height, 150);
    EXPECT_EQ(place(3), (Vec2{0, 50}));
    EXPECT_EQ(place(6), (Vec2{0, 0}));
    view->children()[1]->setVisible(false);
    cGameUtils::rearrangeScrollviewHVCenter(view, 3, {});
    EXPECT_EQ(place(2), (Vec2{100, 100}));
    EXPECT_EQ(view->innerSize().height, 150) << "hidden ones still count";
    for (auto& item : view->children()) item->setScale(0.5f);
    cGameUtils::rearrangeScrollviewHVCenter2(view, 0, {});
    EXPECT_EQ(place(6), (Vec2{0, 0}));
    EXPECT_EQ(view->innerSize().height, 150);
}

TEST_F(Lists, GridsThatGrowWithTheScreenTakeMoreColumns) {
    addItems(7, {100, 50});
    view->setSize({550, 100});
    cGameUtils::rearrangeScrollviewHVCenter(view, 3, {});
    EXPECT_EQ(place(3), (Vec2{0, 50})) << "this one is always so wide";
    LayoutMarks grows;
    grows.percentWidth = true;
    view->setLayoutMarks(grows);
    cGameUtils::rearrangeScrollviewHVCenter(view, 3, {});
    EXPECT_EQ(place(4), (Vec2{425, 50})) << "five of them, in the middle";
    EXPECT_EQ(place(5), (Vec2{25, 0}));
}

TEST_F(Lists, SlotsAreCopiedFromASampleAndUsedAgain) {
    Widget* sample = make<Widget>();
    sample->setName("pnl_slot");
    sample->setAnchor({0, 1});
    sample->setSize({50, 40});
    view->addChild(sample);
    auto* slots = view->obtain<cScrollViewComponent>();
    EXPECT_EQ(sample->parent(), nullptr);
    for (int i = 0; i < 10; ++i) slots->Get();
    slots->RearrangeLimitCol(4);
    EXPECT_EQ(place(9), (Vec2{50, 40}));
    EXPECT_EQ(view->innerSize(), (Size{300, 120}));

    slots->Reset();
    EXPECT_FALSE(view->children()[0]->isVisible());
    for (int i = 0; i < 6; ++i) slots->Get();
    EXPECT_EQ(slots->GetListClone().size(), 10u);
    view->children()[4]->setTag(1988);  // the second column: 3, 4, 5
    view->children()[5]->setTag(1989);
    view->children()[2]->setTag(1989);  // the first: 0, 1, 2
    slots->RearrangeLimitRow(3);
    std::vector<float> heights;
    for (size_t i = 0; i < 6; ++i) heights.push_back(place(i).y);
    EXPECT_EQ(heights, (std::vector<float>{80, 40, 120, 40, 80, 120}));

    slots->Reset();
    slots->RearrangeLimitCol(cScrollViewComponent::kNoLimit);
    slots->RearrangeLimitRow(cScrollViewComponent::kNoLimit);
    EXPECT_EQ(view->innerSize(), (Size{300, 100}));
}

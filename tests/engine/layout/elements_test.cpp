#include <gtest/gtest.h>

#include "engine/layout/layout_reader.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text_field.h"

TEST(LayoutElements, AreWhatTheFileSays) {
    LayoutFile file = readLayout("test.csb", R"(<layout>
        <text name="title" text="Play" fontSize="24" textColor="#FF0000"/>
        <field name="code" placeholder="Your code" placeholderColor="#00FF00"/>
        <image name="frame" slice="1 2 3 4"/>
        <radial name="clock" percent="25"/>
        <panel name="window" size="10 10" clip="true"/>
        <list name="rows" size="50 10" spacing="5"><node size="50 20"/><node size="50 20"/></list>
    </layout>)");
    Node* page = file.top.get();
    auto* title = page->find<Text>("title");
    EXPECT_EQ(title->text(), "Play");
    EXPECT_EQ(title->fontSize(), 24);
    EXPECT_EQ(title->textColor(), (Color{255, 0, 0}));
    EXPECT_EQ(page->find<Text>("code")->text(), "#00FF00#Your code");
    EXPECT_EQ(page->find<ImageView>("frame")->slice().bottom, 4);
    EXPECT_EQ(page->find<RadialProgress>("clock")->percent(), 25);
    EXPECT_FALSE(page->find("window")->letsTouchThrough({50, 50}));
    EXPECT_EQ(page->find<ListView>("rows")->innerSize().height, 20 + 5 + 20);
}

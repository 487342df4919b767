#include "engine/widgets/text_field.h"

#include "engine/services/device.h"
#include "tests/engine/stage.h"

class TextFieldTest : public Stage {
protected:
    struct Phone : Device {
        bool hasKeyboard = false;
        Rect above;
        std::string language() override { return "en"; }
        void openUrl(const std::string&) override {}
        void keepAwake(bool) override {}
        void vibrate(float) override {}
        void showKeyboard(bool shown, const Rect& field) override { hasKeyboard = shown, above = field; }
        void copyText(const std::string&) override {}
        void leaveApp() override {}
    };
    void type(const std::string& text) {
        Input::typed(text);
        Loop::tick();
    }
    void press(Key key) {
        Input::key({key}, true);
        Loop::tick();
    }

    Phone phone;
    Replace<Device> use{phone};
    TextField* field = add<TextField>({100, 100}, {100, 30});
};

TEST_F(TextFieldTest, TakesWhatIsTypedFromTheTapToTheEnd) {
    field->setPlaceholder("Your name", {});
    field->setMaxLength(4);
    type("lost");
    tap({100, 100});
    EXPECT_TRUE(phone.hasKeyboard);
    EXPECT_EQ(phone.above, Rect(50, 85, 100, 30));
    EXPECT_EQ(field->text(), "");
    type("Mèo\n");
    press(Key::Backspace);
    press(Key::Backspace);
    type("ậpxyz");
    EXPECT_EQ(field->value(), "Mậpx");
    tap({300, 300});
    EXPECT_FALSE(phone.hasKeyboard);
    type("lost");
    EXPECT_EQ(field->value(), "Mậpx");
}

TEST_F(TextFieldTest, TheBackKeyThatEndsItReachesNobodyElse) {
    int closed = 0;
    scene()->onBackKey([&] { return ++closed, true; });
    tap({100, 100});
    for (int presses : {0, 1}) {
        Input::key({Key::Back}, true);
        Input::key({Key::Back}, false);
        Loop::tick();
        EXPECT_FALSE(field->isEditing());
        EXPECT_EQ(closed, presses);
    }
}

TEST_F(TextFieldTest, MayLeaveWhileItIsEdited) {
    field->onEdit([this] { field->removeFromParent(); });
    tap({100, 100});
    type("a");
    EXPECT_FALSE(phone.hasKeyboard);
    EXPECT_EQ(Input::typist(), nullptr);
    type("b");
}

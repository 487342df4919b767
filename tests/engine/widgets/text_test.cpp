#include "engine/widgets/text.h"

#include "tests/engine/draw/screen.h"

class TextTest : public ScreenTest {
protected:
    static Text* text(const std::string& words, float size = 14) {
        return Text::create(words, "fonts/body.ttf", size);
    }

    GameFolder _folder{"build/assets"};
};

constexpr const char* kLongTexts[] = {
    "Upgrade the castle to unlock more cats!",
    "Nâng cấp lâu đài để mở khóa thêm nhiều chú mèo!",
    "Улучшайте замок, чтобы открыть новых котов!",
};

TEST_F(TextTest, OnlyTheMarkingSetterReadsColors) {
    Text* label = text("");
    float plain = text("12/30")->size().width;
    label->setMarkedText("#00FF00#12/#FFFFFF#30");
    EXPECT_FLOAT_EQ(label->size().width, plain);
    EXPECT_EQ(label->text(), "#00FF00#12/#FFFFFF#30");
    label->setText("#00FF00#12/#FFFFFF#30");
    EXPECT_GT(label->size().width, plain * 3);

    for (auto* noMark : {"#F00#12", "#GG0000#12", "12 #", "#FF0000"}) {
        label->setMarkedText(noMark);
        EXPECT_FLOAT_EQ(label->size().width, text(noMark)->size().width) << noMark;
    }
}

TEST_F(TextTest, EveryOverflowHoldsAtEveryLaterChange) {
    constexpr Size kBox{110, 44};
    for (auto* words : kLongTexts) {
        SCOPED_TRACE(words);
        auto filled = [&](Text::Overflow overflow) {
            Text* label = text("Short");
            label->setBox(kBox);
            label->setOverflow(overflow);
            label->setText(words);
            return label;
        };
        Text* shrunk = filled(Text::Overflow::Shrink);
        EXPECT_LE(shrunk->textSize().width, kBox.width + 1);
        EXPECT_LE(shrunk->textSize().height, kBox.height + 4);  // the air around the letters may stand out
        EXPECT_GT(shrunk->textSize().height, kBox.height * 0.7f);
        shrunk->setText("Short");
        EXPECT_EQ(shrunk->textSize(), text("Short")->size());

        EXPECT_EQ(filled(Text::Overflow::Clamp)->lineCount(), 2);
        Text* grown = filled(Text::Overflow::ResizeHeight);
        EXPECT_EQ(grown->size(), (Size{kBox.width, grown->textSize().height}));
        EXPECT_GE(grown->lineCount(), 3);
        EXPECT_EQ(filled(Text::Overflow::None)->size(), kBox);
        EXPECT_EQ(filled(Text::Overflow::None)->lineCount(), grown->lineCount());
    }
}

TEST_F(TextTest, LinesBreakAtBlanksAndInWordsThatAreTooLong) {
    Text* label = text("");
    label->setMaxLineWidth(60);
    for (auto [words, lines] : {std::pair{"one", 1},
                                {"one\ntwo\n\nfour", 4},
                                {"one two three four", 3},
                                {"Достопримечательность", 3},
                                {"a Достопримечательность", 4}}) {
        label->setText(words);
        EXPECT_EQ(label->lineCount(), lines) << words;
        EXPECT_LE(label->size().width, 60.5f) << words;
    }
    label->setLineHeight(30);
    EXPECT_FLOAT_EQ(label->size().height, 4 * 30);
}

TEST_F(TextTest, ACopyGoesItsOwnWay) {
    Text* label = text("cats");
    Size size = label->size();
    Ref<Node> copy = label->copy();
    static_cast<Text&>(*copy).setText("cats and dogs");
    EXPECT_GT(copy->size().width, size.width);
    EXPECT_EQ(label->textSize(), size);
}

TEST_F(TextTest, DrawsLettersInTheirColorsInsideTheOutline) {
    Text* label = text("", 60);
    label->setMarkedText("I#0000FF#I");
    label->setTextColor(kWhite);
    label->setOutline(kRed, 5);
    label->setPosition({50, 30});
    draw(*label);
    float letter = label->size().width / 2;
    expect({{50 - letter / 2, 30, kWhite}, {50 + letter / 2, 30, kBlue}, {50, 30, kRed}, {5, 30, kBlack}});

    label->setOpacity(128);  // the outline does not shine through the letters
    draw(*label);
    expect({{50 - letter / 2, 30, {128, 128, 128}}, {50 + letter / 2, 30, {0, 0, 128}}});
}

TEST_F(TextTest, AMissingFontShowsBars) {
    Text* label = Text::create("no", "fonts/missing.ttf", 40);
    label->setPosition({50, 30});
    draw(*label);
    expect({{50 - label->size().width / 4, 30, kWhite}});
}

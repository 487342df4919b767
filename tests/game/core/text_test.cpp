/*
 * Looks up texts by file and id in several languages, with the XML supplied through GivenFiles.
 * The cText singleton is deleted before and after each test, so texts loaded for one don't reach
 * the next.
 */
#include "game/core/text.h"

#include <gtest/gtest.h>

#include "game/core/phrases.h"
#include "game/core/singleton.h"
#include "tests/game/core/given_files.h"

class Texts : public testing::Test {
protected:
    Texts() {
        cSingleton<cText>::DeleteInstance();
        // Covers an empty translation, a repeated id whose first entry wins, an id without
        // English, a foreign element and a second root that is not read.
        given.files["text/text.xml"] = R"(<params>
            <text id="txt_play" eng="Play" rus="Играть" vie=""/>
            <text id="txt_play" eng="second"/>
            <text id="txt_bare" vie="chỉ"/>
            <text id="both" eng="general"/>
            <text id="Lv.%d" eng="Lv.%d" rus="Ур. %d"/>
            <other id="txt_other" eng="x"/>
        </params><params><text id="txt_late" eng="x"/></params>)";
        given.files["text/textUI.xml"] = R"(<params><text id="both" eng="layout"/></params>)";
    }
    ~Texts() override { cSingleton<cText>::DeleteInstance(); }

    GivenFiles given;
};

TEST_F(Texts, FallBackToEnglish) {
    struct Case {
        const char *language, *key, *text;
    };
    // An empty translation or unknown language falls back to English. Where English is missing
    // too, as for txt_bare in "rus", the result is empty.
    for (auto& [language, key, text] : {
             Case{"eng", "txt_play", "Play"},
             Case{"rus", "txt_play", "Играть"},
             Case{"vie", "txt_play", "Play"},
             Case{"xyz", "txt_play", "Play"},
             Case{"vie", "txt_bare", "chỉ"},
             Case{"rus", "txt_bare", ""},
             Case{"eng", "txt_other", ""},
             Case{"eng", "txt_late", ""},
         }) {
        cText::setLanguage(language);
        EXPECT_STREQ(cText::getText(text_main, key), text) << language << " " << key;
        EXPECT_EQ(cText::getTextLang(text_main, key, language), text);
    }
    EXPECT_STREQ(cText::getText(text_gems, "txt_play"), "") << "a missing file";
    EXPECT_STREQ(cText::getText(13, "txt_play"), "");
}

TEST_F(Texts, OfLayoutsHaveAFileOfTheirOwn) {
    // Both files hold this id and the layout's wins; txt_play is only in the general file, which
    // is asked second.
    EXPECT_EQ(cText::getLocalizationString("both"), "layout");
    EXPECT_EQ(cText::getLocalizationString("txt_play"), "Play");
}

TEST_F(Texts, OfTheCodeAreTranslatedByTheirEnglishWording) {
    cText::setLanguage("rus");
    // The English wording itself is the id, and comes back unchanged when no entry has it.
    EXPECT_EQ(translated("Lv.%d"), "Ур. %d");
    EXPECT_EQ(translated("Golden sword"), "Golden sword") << "no text for it";
    cText::setLanguage("eng");
    EXPECT_EQ(translated("Lv.%d"), "Lv.%d");
}

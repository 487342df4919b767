// Every text that the game shows, by file and key, in the player's language.
#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>

enum eText {
    text_main,
    text_gems,
    text_armies,
    text_raid,
    text_skills,
    text_notify,
    text_item,
    text_quests,
    text_item_boost,
    text_ui,
    text_attribute,
    text_quest_daily,
    text_achievement,
};

class cText {
public:
    static constexpr const char* LANG_ENG = "eng";
    static constexpr const char* LANG_RUS = "rus";
    static constexpr const char* LANG_VIE = "vie";
    static constexpr std::array LIST_LANG{LANG_ENG, LANG_RUS, LANG_VIE};  // as the player is offered them

    cText();
    ~cText();

    // English where the language has no wording; empty where there is no such text. Texts with placeholders
    // go through format() (engine/base/text.h).
    static const char* getText(int file, std::string_view key);
    static std::string getTextStr(int file, std::string_view key) { return getText(file, key); }
    static std::string getTextLang(int file, std::string_view key, const std::string& language);

    // For all that is looked up, and all layouts that are loaded, from now on.
    static void setLanguage(const std::string& code);
    static const std::string& getLanguage();

    static std::string getLocalizationString(std::string_view key);  // of the texts inside layouts

private:
    struct File;
    const char* find(int file, std::string_view key, const std::string& language) const;

    std::array<std::unique_ptr<File>, 13> _files;
    std::string _language = LANG_ENG;
};

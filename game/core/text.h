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

struct Language {
    const char *code, *device, *name;  // in the texts and the save, on the player's device, and its own name
};

class cText {
public:
    // As the player is offered them. The first one stands in for what another doesn't say. tools/pack reads
    // this list, too.
    static constexpr std::array LIST_LANG{
        Language{"eng", "en", "English"},
        Language{"rus", "ru", "Русский"},
        Language{"vie", "vi", "Tiếng Việt"},
    };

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
    std::string _language = LIST_LANG[0].code;
};

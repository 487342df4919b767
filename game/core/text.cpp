#include "game/core/text.h"

#include <pugixml.hpp>
#include <unordered_map>

#include "engine/base/log.h"
#include "engine/layout/layout.h"
#include "engine/services/files.h"
#include "game/core/singleton.h"

static constexpr std::array TEXT_PATHS{
    "text/text.xml",
    "text/text_gems.xml",
    "text/text_armies.xml",
    "text/text_raid.xml",
    "text/text_skills.xml",
    "text/text_notify.xml",
    "text/text_item.xml",
    "text/text_quests.xml",
    "text/text_item_boost.xml",
    "text/textUI.xml",
    "text/textAttribute.xml",
    "text/text_quest_daily.xml",
    "text/text_achievement.xml",
};

struct cText::File {
    explicit File(const std::string& content) {
        document.load_buffer(content.data(), content.size());
        for (pugi::xml_node text : document.child("params").children("text"))
            texts.try_emplace(text.attribute("id").value(), text);  // of equal ids the first counts
    }

    pugi::xml_document document;
    std::unordered_map<std::string_view, pugi::xml_node> texts;
};

cText::cText() {
    static_assert(TEXT_PATHS.size() == std::tuple_size<decltype(_files)>());
    for (size_t i = 0; i < _files.size(); ++i)
        _files[i] = std::make_unique<File>(Files::get().read(TEXT_PATHS[i]));
}

cText::~cText() = default;

static cText& texts() {
    return *cSingleton<cText>::GetInstance();
}

const char* cText::find(int file, std::string_view key, const std::string& language) const {
    if (file < 0 || file >= int(_files.size())) return "";
    auto& all = _files[size_t(file)]->texts;
    auto found = all.find(key);
    if (found == all.end()) {
        if (!key.empty()) warnOnce("%s has no \"%s\"", TEXT_PATHS[size_t(file)], key);
        return "";
    }
    const char* text = found->second.attribute(language.c_str()).value();
    return *text ? text : found->second.attribute(LIST_LANG[0].code).value();
}

const char* cText::getText(int file, std::string_view key) {
    return texts().find(file, key, getLanguage());
}

std::string cText::getTextLang(int file, std::string_view key, const std::string& language) {
    return texts().find(file, key, language);
}

void cText::setLanguage(const std::string& code) {
    texts()._language = code;
    Layout::setTranslator(getLocalizationString);
}

const std::string& cText::getLanguage() {
    return texts()._language;
}

std::string cText::getLocalizationString(std::string_view key) {
    bool isOfUi = texts()._files[text_ui]->texts.contains(key);
    return getText(isOfUi ? text_ui : text_main, key);
}

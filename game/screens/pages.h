// Every page that something leads to, by name. Tabs, the map, quests, news and the host's steps all open them
// here: a new page is one row.
#pragma once

#include <span>
#include <string>
#include <string_view>

struct cLobbyPage {
    static constexpr int ALWAYS = -1;

    std::string_view name;
    int feature;     // of eFeature, or ALWAYS
    void (*open)();  // null: the page is still to come, and its place looks locked until then

    static const cLobbyPage& get(std::string_view name);
    static std::span<const cLobbyPage> all();

    bool isOpen() const;
    std::string getOpening() const;  // when it opens, in a word or two
    void enter() const;              // or tells the player why not
};

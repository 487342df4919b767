// Every page that something leads to, by name: where its place in the lobby is, what opens it, and how the
// player hears of it. Tabs, the map, news, quests and the host's steps all read it here: a new page is one
// row.
#pragma once

#include <span>
#include <string>
#include <string_view>

struct cLobbyPage {
    static constexpr int ALWAYS = -1;

    enum Where { INSIDE, TAB, MAP, SIDE };  // inside: only other pages lead to it
    struct Place {
        Where where = INSIDE;
        std::string_view node = {};  // in the bar, on the map, or beside it
        bool opensEarly = false;     // before it is announced
        bool isOnline = false;       // the way there takes a network, even to a closed door
    };
    // Made once, when the campaign opens the page. Without a title the place just lights up.
    struct Announcement {
        const char* flag = nullptr;  // of db_misc: it has been made
        const char *title = nullptr, *picture = nullptr;
        bool isAsked = false;  // a won battle sets the flag, and the announcement takes it back
    };
    // Leads the player through it then.
    struct Lesson {
        std::string_view name = {};
        const char* flag = nullptr;  // of db_misc: it is due until it has been given
    };

    std::string_view name;
    int feature;  // of eFeature, or ALWAYS
    void (*open)();
    Place place = {};
    Announcement announcement = {};
    Lesson lesson = {};

    static const cLobbyPage& get(std::string_view name);  // one that doesn't exist leads nowhere
    static std::span<const cLobbyPage> all();

    bool isOpen() const;
    std::string getOpening() const;  // the stage, in a word or two
    void enter() const;              // or tells the player why not
};

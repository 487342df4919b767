// A track of gifts on the screen: a scrolling list with a row for each step, a bar that fills along them, and
// the gift that can be claimed now. What a track adds to its rows is in a class of its own.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/widgets/scroll_view.h"
#include "game/rules/gifts/gift_track.h"

// One step, with its gifts "gift_win" and "gift_pass".
class TrackRow : public Component {
public:
    void load(const GiftTrack& track, int step);
    void refresh();
    void showAppear(float delay);  // its gifts bounce, once
    Widget* getBtnClaim() const;   // of the free gift, while it can be claimed; else null

protected:
    virtual void drawStep() {}
    virtual bool isSpecial(bool /*ofPass*/) const { return false; }  // a gift to look forward to

    const GiftTrack* _track = nullptr;
    int _step = 0;

private:
    bool _hasAppeared = false;
    void loadGift(const char* place, bool ofPass);
    void refreshGift(const char* place, bool ofPass);
    void press(bool ofPass) const;
};

// Sits on the list. Rows and bar have a node "step", through which the bar runs. The buttons "btn_roll_left"
// and "btn_roll_right" beside the list lead back to where the player stands.
class TrackList : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "TrackList";
    TrackList() { setName(COMPONENT_NAME); }

    template <class Row>
    void load(const GiftTrack& track, const std::string& rowLayout, float before = 0, float after = 0);
    void refresh();               // something was claimed, or there are more points
    Widget* getBtnClaim() const;  // the first one, or null

    ScrollView* list() const { return static_cast<ScrollView*>(owner()); }
    Vec2 placeOf(float progress) const;  // on the bar
    void showBest(int points);           // a paler bar, as far as the player has been before
    void scrollToCenter(float seconds);  // to the next gift, else to where the player stands

private:
    struct Shape {
        std::string rowLayout;
        float before, after;  // room at the ends
    };
    void build(const GiftTrack& track, const Shape& shape, const std::function<TrackRow*()>& makeRow);
    void arrange(const Shape& shape);
    void stretch(const char* bar, float progress);
    void wireRollButton(const char* name);
    void showRollButtons();
    void showRows(float delay);
    float centerPercent() const;
    float percent() const;
    bool isHorizontal() const { return list()->direction() == ScrollView::Direction::Horizontal; }

    const GiftTrack* _track = nullptr;
    std::vector<Weak<TrackRow>> _rows;
    Weak<Node> _bar;
};

template <class Row>
void TrackList::load(const GiftTrack& track, const std::string& rowLayout, float before, float after) {
    build(track, {rowLayout, before, after}, [] { return make<Row>(); });
}

// Slots for the items of a scroll view, or of any other widget: they are copied from a sample, filled by the
// screen, laid out in a grid, and used again for the next list.
//
//     slots->Reset();
//     for (auto& item : items) show(item, slots->Get());
//     slots->RearrangeLimitCol(4);
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/widgets/scroll_view.h"

// A marker that moves along a track as the view scrolls sideways.
struct cScrollSliderObj {
    Weak<Node> node;
    Vec2 origin;  // of the marker at 0 percent
    Size size;    // as wide as the track
};

class cScrollViewComponent : public Component {
public:
    static constexpr const char* NAME_COMPONENT = "SCROLLVIEW_COMPONENT";
    static constexpr const char* COMPONENT_NAME = NAME_COMPONENT;

    cScrollViewComponent() { setName(NAME_COMPONENT); }
    // Takes the owner's first child as the sample: itself if it is named "pnl_slot", else its child "root".
    void onAdd() override;
    void onExit() override;

    void Init(Widget* sample, ScrollView* view);
    void SetItemClone(Widget* sample);
    void SetScrollView(ScrollView* view);
    std::function<Widget*()> _createSlot;  // makes the slots in place of the sample

    // --- Slots. An index may be one past the last slot, which is made then.
    void Reset();   // hides them all, to be used anew
    Widget* Get();  // the next one
    Widget* GetByIndex(int index);
    Widget* Get(int index, bool& created);  // sets `created` when it was, and never clears it
    Widget* GetByTag(int tag) const;
    Widget* Add();
    void RemoveSlotByIndex(int index);
    void RemoveAllChild();
    const std::vector<Ref<Widget>>& GetListClone() const { return _slots; }

    // --- Arrangement of the used slots
    static constexpr int kNoLimit = -1;
    void RearrangeLimitCol(int limit);  // rows of so many slots
    void RearrangeLimitRow(int limit);  // columns of so many; those tagged 1989 and 1988 stand on top
    int getTypeAlignment() const { return _typeAlignment; }
    void setTypeAlignment(int type) { _typeAlignment = type; }  // 1 centres the columns

    // --- The view
    void UpdateContainerSize(Size size);
    Size GetScrollviewSize() const;
    Size GetScrollviewContentSize() const;
    Size GetSlotSize() const;
    void jumpToPercentHorizontal(float percent);
    void jumpToPercentVertical(float percent);
    void jumpToTop() { jumpToPercentVertical(0); }
    void jumpToBottom() { jumpToPercentVertical(100); }
    void ScrollToVertical(int index);
    void SetDirection(ScrollView::Direction direction);
    void SetGravity(ListView::Gravity gravity);  // of a list view
    void setClippingEnabled(bool clipping);
    void SetVisible(bool visible);
    void SetPosition(Vec2 position);
    void SetTouchEnable(bool enable);
    void SetIgnoreOptimize(bool) {}  // what lies outside is never drawn
    void UpdateAutoVisitChildren() {}

    cScrollSliderObj* getScrollSlider() const { return _scrollSlider.get(); }
    void setScrollSlider(std::unique_ptr<cScrollSliderObj> slider) { _scrollSlider = std::move(slider); }
    int getScrollDirection() const { return _scrollDirection; }  // this and the limit are free for callers
    void setScrollDirection(int direction) { _scrollDirection = direction; }
    int getLimitScroll() const { return _limitScroll; }
    void setLimitScroll(int limit) { _limitScroll = limit; }

private:
    bool has(int index);
    void moveSlider();

    Ref<Widget> _template;
    Weak<Widget> _container;
    Weak<ScrollView> _view;  // the container, where it is one
    std::vector<Ref<Widget>> _slots;
    int _used = 0;
    std::unique_ptr<cScrollSliderObj> _scrollSlider;
    int _scrollDirection = 0, _limitScroll = -1, _typeAlignment = 0;
};

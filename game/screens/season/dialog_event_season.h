// The season event: how long it still takes, what its materials buy, and a gift for each of its days.
#pragma once

#include "game/ui/dialogs/page.h"

class cMarketDetail;
class cUnitContent;
class ScrollView;

class cDialogEventSeason : public Page {
public:
    enum Tab { EXCHANGE, DAILY };

    cDialogEventSeason() : Page({.wallet = true}) {}
    bool init() { return cDialog::init("dialogs/dialog_event_season.csb"); }
    void onEnter() override;

    void loadStats();  // where the event stands, and all that belongs to it
    void loadListEvent();
    void loadListDailyGift();
    void changeTab(int tab);
    void playGiftDetail(const cUnitContent& gift);

private:
    void countDown();
    void showNews();
    void checkOutOfGift();
    void claimDailyGift();
    void askToSkip();

    Weak<ScrollView> _listGift, _listDaily;
    Weak<cMarketDetail> _detail;
    int _tab = -1, _state = 0;
    int _giftCount = 0;  // on offer
};

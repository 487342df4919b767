// The bag: all goods that the player owns, by kind. It changes nothing.
#pragma once

#include <array>
#include <string>

#include "game/ui/dialogs/page.h"
#include "game/ui/tab_row.h"

class cItemInventory;
class cMarketDetail;
class cUnitContent;
class ScrollView;

class cDialogInventory : public Page {
public:
    cDialogInventory() : Page({.wallet = true}) {}
    bool init() { return cDialog::init("dialogs/dialog_inventory.csb"); }
    void onEnter() override;
    cDialog* reload() override;

    enum Tab { ITEMS, SKILL_CARDS, GEMS, GEAR };
    void setTab(int tab);
    void playGiftDetail(const cUnitContent& item);

private:
    void showList();
    void fill(int tab);
    void loadItem();
    void loadMaterial();
    void addGear(int kind);
    void addGoods(const char* type, const std::string& id, int count);
    cItemInventory* addCell();

    static constexpr int kTabs = 4;
    TabRow _tabs;
    std::array<Weak<ScrollView>, kTabs> _lists;  // each filled when it is first shown, and after a reload
    std::array<bool, kTabs> _isLoaded{};
    Weak<cMarketDetail> _marketDetail;
};

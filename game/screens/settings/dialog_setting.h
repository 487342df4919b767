// The lobby's settings: the switches of this device, the player's name, the account, and the ways out to the
// community.
#pragma once

#include "game/ui/dialogs/page.h"

class cButtonSwitch2;

class cDialogSetting : public Page {
public:
    cDialogSetting() : Page({.banner = true}) {}
    bool init() { return cDialog::init("dialogs/dialog_settings_2.csb"); }
    void onEnter() override;

    void updatePlayerName();
    void updateStatusLogin();

private:
    void addSwitches();
    cButtonSwitch2* addSwitch(const std::string& row, bool isOn, std::function<void(bool)> switched);
    void addInfo();
    void addLinks();
    void showGiftButton();
    void chooseLanguage();
    void changeName();

    // --- The account
    void connect();
    void connected();
    void notConnected();

    Weak<cNodeAction> _actionDetailSync;
};

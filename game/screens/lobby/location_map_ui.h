// Brings the lobby's map to life: its places open battles and pages, and their names say what is new.
#pragma once

#include <functional>
#include <string_view>

#include "game/screens/campaign/location_endless.h"

class cLocationMapUI : public Component {
public:
    int getCurLocation() const { return _curLocation; }
    void setCurLocation(int location) { _curLocation = location; }  // before it is added

    void removeHand();  // that points at the next battle, and what is said there
    cLocationEndless* getLocationEndless() const { return _endless; }

    // --- Titles of places, for who has changed what they tell
    void checkNotify() { refresh("expeditions"); }
    void loadEventSeason() { refresh("season"); }
    void loadWheel() { refresh("wheel"); }

    void onAdd() override;

private:
    void loadNextLocation();
    void loadPlaces();
    void refresh(std::string_view page);
    void loadCampaign();
    void loadEndless();
    void playScenery();
    static void wireTouch(Node* place, const char* path, std::function<void()> enter);
    void showHint();

    int _curLocation = 1;
    Weak<Node> _campaign;
    Weak<cLocationEndless> _endless;
};

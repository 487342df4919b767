// The campaign's stages, one location at a time: those won, the next one, and what lies ahead.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/ui/dialogs/dialog.h"

class ScrollView;
class Widget;

class cDialogLevelSelect : public cDialog {
public:
    static cDialogLevelSelect* create() { return make<cDialogLevelSelect>(); }
    bool init() { return cDialog::init("dialogs/dialog_level_select.csb"); }
    void onEnter() override;
    void onKeyRelease() override;

    void loadLocation(int location);
    Widget* getNextStage() const;  // of the location that is shown

private:
    static constexpr int kLocations = 2;

    // --- A location's strip of stages: built when it is first shown, and kept
    struct Strip {
        Weak<ScrollView> list;
        std::vector<Node*> stages;  // in the list
        int firstStage = 0;
    };
    Strip& strip() { return _strips[size_t(_location - 1)]; }
    void buildStrip(ScrollView* list);
    Node* createStage(int stage);
    void showNext(Node* node, int stage);
    void checkShowUnlockArmy();
    void showNews();
    void showPrize(int stageNumber);
    void addMarker(int stageNumber, const std::string& icon, float y, float scale);

    void openMap(int location);
    void play(int stage);

    std::array<Strip, kLocations> _strips;
    int _location = 1, _curStage = 0;  // stages won there, which is also the next one
    bool _isLeaving = false;
};

// Base of the lobby's lessons: a layer over all pages that leads the finger from one thing to the next, with
// a light, a hand and words. Nothing else can be touched meanwhile. A lesson ends by itself when it can't be
// followed any more: its page was closed, something covers it, or what it points at is gone or used up.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/widgets/scroll_view.h"
#include "game/ui/dialogs/dialog.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/tutorial_gp.h"

class ShadowLayer;
class cTextDesc;
class cTutorialHand;

class LobbyTutorial : public Node, public cTutorialGP {
public:
    LobbyTutorial();
    void addDialogComponent(Node* lobby) override;
    void leave() override;
    virtual void finish() = 0;  // the player has learnt it, or has no use for it: it does not come again

    void update(float seconds) override;

protected:
    using Target = std::function<Node*()>;
    struct Step {
        int task;                  // of LobbyTask: it ends the step
        Target target = {};        // what to touch for it; without one, all fingers wait until it is reported
        std::string text = {};     // says so, in a bubble
        bool isTextBelow = false;  // even in the lower half, where it would lie on what is to be read
        std::function<void()> begin = {}, done = {};
    };
    void teach(std::vector<Step> steps);  // from the first one on

    // --- Targets. They may be missing when they are asked for.
    static Target inLobby(const char* path);
    static Target tab(const char* page);  // of the bottom bar, once the page is open
    template <class T>
    static Target in(const char* path);  // of a dialog
    template <class T, class Part>
    static Target in(Part* (T::*part)() const);

    static std::string words(const char* textKey);
    static void mark(const char* key, int value);  // in db_misc

private:
    void enter(const Step& step);
    void pointAt(Node* target);
    void turnHand();
    void explainAt(Vec2 point);
    void bringIntoView(Node* target);
    void holdFingers();
    void letScroll();

    Step _step;
    Vec2 _point;
    float _patience = 0;      // seconds left for the target to come
    size_t _openDialogs = 0;  // the most since the step began
    std::vector<Weak<ScrollView>> _heldLists;
    Weak<ShadowLayer> _shadow;
    Weak<cTextDesc> _info;
    Weak<cTutorialHand> _hand;
};

template <class T>
LobbyTutorial::Target LobbyTutorial::in(const char* path) {
    return [path]() -> Node* {
        T* dialog = cDialog::find<T>();
        return dialog ? dialog->getUI()->find(path) : nullptr;
    };
}

template <class T, class Part>
LobbyTutorial::Target LobbyTutorial::in(Part* (T::*part)() const) {
    return [part]() -> Node* {
        T* dialog = cDialog::find<T>();
        return dialog ? (dialog->*part)() : nullptr;
    };
}

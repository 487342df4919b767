// Base of all dialogs: a layout over the running scene, that comes with "show", goes with "hide" and answers
// the back key. It neither pauses the battle nor keeps touches from the scene: layouts and openers do.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/node.h"

class cNodeAction;

class cDialog : public Node {
public:
    using Callback = std::function<void()>;
    static constexpr int OVER_DIALOGS = 10000, OVER_LESSONS = 99999;  // setZ() of those that come above them

    // A new dialog over the running scene. It has entered already, so that it can be filled right away. Null
    // when its init() fails.
    template <class T>
    static T* createDialog();
    static void addToScene(cDialog* dialog);  // over all, but below the wallet if the dialog asks for that
    // The player sees it: the one that is open, also from below others, or else a new one.
    template <class T>
    static T* bring();

    // Those that are open, the oldest first.
    inline static std::vector<cDialog*> _dialogList;
    template <class T>
    static T* find();  // the first one of this class, or null

    cDialog() : cDialog(Around{}) {}
    bool init(const std::string& layout);
    void onEnter() override;  // subclasses call it first, then wire their layout, and show() last
    void onExit() override;

    void show();
    virtual void hide();
    void close();  // at once
    bool isHiding() const;
    bool isMoving() const;  // any animation of the layout plays

    virtual void onKeyRelease();                // the back key; nobody below hears of it
    virtual cDialog* reload() { return this; }  // the player's data has changed beneath it
    virtual int getID() const { return _id; }
    virtual void setID(int id) { _id = id; }

    Node* getUI() const;
    cNodeAction* getActionUI() const;

    Callback _callBackShow;   // it has come
    Callback _callBackClose;  // it goes

protected:
    // Buttons with a click sound. Most are dead while the layout moves; the second kind only once it goes.
    void onPress(const std::string& path, Callback pressed);
    void onPressAlways(const std::string& path, Callback pressed);
    // The button opens the node "infomation", an instance of this layout that explains the page until a tap.
    void addInfo(const std::string& button, const std::string& layout);

    // What is around the dialog until it goes. Of all that are open, the last one with a wish decides.
    enum Below { SHOWN, SCENE_HIDDEN, ALL_HIDDEN };
    struct Around {
        Below below = SHOWN;
        std::optional<bool> wallet, banner;
    };
    explicit cDialog(Around around);
    void setAround(Around around);

private:
    void leaveList();
    void comeUp();
    static void arrange();

    Weak<cNodeAction> _actionUI;
    Around _around;
    bool _isCovered = false;
    int _id = 0;
};

template <class T>
T* cDialog::createDialog() {
    T* dialog = make<T>();
    if (dialog) addToScene(dialog);
    return dialog;
}

template <class T>
T* cDialog::bring() {
    T* open = find<T>();
    if (!open) return createDialog<T>();
    open->comeUp();
    return open;
}

template <class T>
T* cDialog::find() {
    for (cDialog* dialog : _dialogList)
        if (auto* found = dynamic_cast<T*>(dialog)) return found;
    return nullptr;
}

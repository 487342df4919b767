// The animated body of a unit, made from a character file. Frames of its animations carry the game:
// behaviours hang hits, heals and deaths on them.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/ui/figures/character_action.h"
#include "game/ui/figures/eyes.h"

class cCharacterObj : public cNodeAction {
public:
    static cCharacterObj* create(const ulo::Json& character);

    // --- Actions, by their names in the file or by their places there. One that the character lacks is
    // reported once, and ends in the next tick. While disabled, nothing begins and no callback runs.
    void playAction(const std::string& name, Callback ended = {});
    void playAction(int index);
    void playEndAction(const std::string& name, Callback ended);
    void playActionNoLoop(const std::string& animation, Callback ended = {}) override;  // with the eyes
    bool isExistAction(const std::string& name) const { return _actions.contains(name); }
    cCharacterAction& getAction(const std::string& name);  // an empty one where there is none
    cCharacterAction& getAction(int index) { return getAction(_actionNames[size_t(index)]); }
    cCharacterAction& getCurAction() { return getAction(_curAction); }
    int getCountAction() const { return int(_actionNames.size()); }
    const std::string& getActionName(int index) const { return _actionNames[size_t(index)]; }
    float getTimeAction(const std::string& name) const;  // seconds
    int getFrameEnd(const std::string& name) const;      // -1 without such an action

    void pause();  // with its eyes; what is played meanwhile waits, too
    void resume();
    void moveWheel();  // one degree
    cEyes* getEyes() const { return _eyes; }
    Node* getNodeSkin(const std::string& path) const;  // of its layout; null when there is none

    // --- Skins
    void loadSkinStar(int star);        // the pictures of a battle level
    void checkSkinHealth(int percent);  // and of its wounds

    // --- Previews. Strikes, rests and uses its skill, each in so many of 100 cases (the skill in those
    // left), for as long as it is there.
    void playAnimShowOff(int attacks, int rests);
    std::function<void(cCharacterObj*)> showOffCallFunc;  // at each hit of these

    void onAdd() override;
    void onExit() override;  // looped sounds end with the unit

private:
    void readActions();
    void skipAction(const std::string& name, Callback ended);
    void addEyes(const ulo::Json& eyes);
    bool listenToHit(const std::string& action, const std::string& key);

    const ulo::Json* _dictChar = &ulo::Json::NOTHING;
    std::map<std::string, cCharacterAction, std::less<>> _actions;
    std::vector<std::string> _actionNames;  // as in the file
    std::string _curAction;
    int _star = 1, _skinHealth = 0;  // the latter: how badly it looks wounded, up to 3
    Weak<cEyes> _eyes;
    Weak<Node> _wheel;
};

// The page of one army: what it can do, what it wears, and all that makes it stronger.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/core/data_listener.h"
#include "game/screens/army/skill_row.h"
#include "game/ui/dialogs/page.h"

class cArmyData;
class cArmyEquip;
class cAttributePanel;
class cDialogSkillUpgrade;
class cGemListInfo;
class cTabArmyEvovle;

class cDialogArmyInfo : public Page {
public:
    static cDialogArmyInfo* create() { return make<cDialogArmyInfo>(); }  // the caller adds it
    bool init();
    void onEnter() override;
    void onExit() override;

    void loadArmy(const std::string& id);
    // Arrows lead through these armies, from the one at the index, or from `id`, which then joins them.
    void addArmyList(std::vector<std::string> ids, int index, const std::string& id);
    cDialog* reload() override;

    enum Tab { ATTRIBUTES, EVOLVE, GEMS };
    void selectTab(int tab);
    Node* getBtnUpgrade(int row) const;

private:
    void addSlots();
    void addBattleLevels();
    void turnTo(int index);
    void setBattleLevel(int level);
    void loadInfo(bool animate);
    void loadGemSlots();
    void loadSlots();
    void showChange();  // of what it wears
    void loadHeader();
    void loadFigure();
    bool hasBetterGear() const;
    void checkNotifyEquipAll();
    void equipAll();
    void unEquipAll();
    void askReset();

    static constexpr size_t kGear = 4;
    bool _isDressing = false;
    std::array<Weak<cArmyEquip>, 7> _slots;  // for gear, then for gems
    SkillRow _skills;
    Weak<cAttributePanel> _attributes;
    Weak<cTabArmyEvovle> _evolve;
    Weak<cGemListInfo> _gems;
    Weak<cDialogSkillUpgrade> _skillPanel;
    cDataListener _saves;

    cArmyData* _army = nullptr;
    int _battleLevel = 1;
    std::vector<std::string> _ids;
    int _index = 0;
};

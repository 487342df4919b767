// The player's army outside of battles: the team, the list, and the page of one cat.
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/gear/user_gem.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily.h"
#include "game/rules/spells/user_item.h"
#include "game/screens/army/army_select_info.h"
#include "game/screens/army/dialog_army_info.h"
#include "game/screens/army/dialog_army_level_up.h"
#include "game/screens/army/dialog_army_list.h"
#include "game/screens/army/dialog_evovle_complete.h"
#include "game/screens/gear/dialog_equip_info.h"
#include "game/screens/gear/dialog_list_equip.h"
#include "game/screens/shop/dialog_confirm_buy.h"
#include "game/screens/shop/dialog_confirm_buy_diamond.h"
#include "game/screens/spells/dialog_skills.h"
#include "game/ui/colours.h"
#include "game/ui/dialogs/dialog_confirm.h"
#include "game/ui/dialogs/dialog_power_up.h"
#include "tests/game/game_run.h"

class ArmyPages : public GameRun {
protected:
    void enterLobby(const std::string& armies, int stage = 3) {
        settings.setText("db_army_exp", "");
        settings.setText("db_stage_level", "Stage_1:" + std::to_string(stage) + ";");
        launch();
        ASSERT_EQ(wait(5), "sLogo sSplashScreen sLobby");
        closeNews();
        for (auto& id : split(armies)) list().unlockArmy(id, true);
        cArmyData::_listArmyLevelUp.clear();
        wait(0.5);
    }
    static std::vector<std::string> split(const std::string& words) {
        std::vector<std::string> list;
        std::istringstream stream(words);
        for (std::string word; stream >> word;) list.push_back(word);
        return list;
    }
    static cArmyListData& list() { return *balance().armyList(); }
    static cListEquipment& bag() { return *cSingleton<cListEquipment>::GetInstance(); }

    cDialogArmyList* openList() {
        auto* dialog = cDialog::createDialog<cDialogArmyList>();
        wait(1);
        return dialog;
    }
    Node* openArmy(const std::string& id) {
        auto* page = cDialog::createDialog<cDialogArmyInfo>();
        page->loadArmy(id);
        wait(1);
        return page->getUI();
    }
    static std::string team(cDialogArmyList* dialog) {
        std::string ids;
        for (auto& card : dialog->_armyUsingInfos) ids += (ids.empty() ? "" : " ") + card->getArmyId();
        return ids;
    }
    static std::vector<cArmySelectInfo*> others(cDialogArmyList* dialog) {
        std::vector<cArmySelectInfo*> cards;
        for (auto& card : dialog->getUI()->find("root/army_exist")->children())
            if (card->isVisible()) cards.push_back(card->obtain<cArmySelectInfo>());
        return cards;
    }
    static std::string text(Node* node, const std::string& path) { return node->find<Text>(path)->text(); }
};

TEST_F(ArmyPages, ChosenCatsFormTheTeamAndChangePlacesWithOthers) {
    enterLobby("Archer Knight Crusader");
    cDialogArmyList* dialog = openList();
    EXPECT_FALSE(ui()->isVisible());
    std::string before = team(dialog);
    cArmySelectInfo* card = others(dialog).front();
    std::string other = card->getArmyId(), classKey = list().getArmy(other)->getClassType();
    std::string chosen = list().getArmyUsing(classKey);
    ASSERT_TRUE(dialog->getArmyNode(chosen));
    EXPECT_FALSE(dialog->getArmyNode(other));

    card->getTouch()->click();
    EXPECT_TRUE(card->owner()->find("root/bnl_card")->isVisible());
    click(card->owner(), "root/bnl_card/btn_use");
    EXPECT_EQ(list().getArmyUsing(classKey), other);
    EXPECT_TRUE(dialog->getArmyNode(other));
    EXPECT_EQ(others(dialog).front()->getArmyId(), chosen);
    EXPECT_FALSE(card->owner()->find("root/bnl_card")->isVisible());
    back();
    wait(1);
    EXPECT_TRUE(ui()->isVisible());
}

TEST_F(ArmyPages, ArrowsLeadToTheNextCatAndStarsToItsStrengthInBattle) {
    enterLobby("");
    click(openList()->_armyUsingInfos[0]->owner(), "touch");
    wait(1);
    Node* page = cDialog::find<cDialogArmyInfo>()->getUI();
    std::string names;
    for (const char* arrow : {"root/btnPrev", "root/btnNext"}) {
        click(page, arrow);
        names += text(page, "lblName") + " ";
    }
    EXPECT_EQ(names, "Healer Swordsman ");
    std::string health = text(page, "root/tab_attr/attributes/health/lblValue");
    click(page, "root/army_sel/army_level_2");
    EXPECT_NE(text(page, "root/tab_attr/attributes/health/lblValue"), health);
}

TEST_F(ArmyPages, CatOnSaleIsPaidForOnceAndJoins) {
    enterLobby("", 13);
    player().addGold(30000);
    cDialogArmyList* dialog = openList();
    auto cards = others(dialog);
    auto ninja = std::ranges::find(cards, "Ninja", &cArmySelectInfo::getArmyId);
    ASSERT_NE(ninja, cards.end());
    ASSERT_TRUE((*ninja)->isCanBuy());
    int gold = player().getCurGold();
    click((*ninja)->owner(), "buy/btn_use");
    wait(1);
    cUnitContent price = list().getArmy("Ninja")->getPrice();
    auto* question = cDialog::find<cDialogConfirmBuy>();
    ASSERT_TRUE(question);
    EXPECT_EQ(player().getCurGold(), gold);
    auto buy = question->_callBackBuy;
    buy(price);
    buy(price);
    EXPECT_EQ(player().getCurGold(), gold - price._amount);
    EXPECT_EQ(sdk.count("logEvent(spend_virtual_currency, item_name;buy_army;army_bought;Ninja;"
                        "virtual_currency_name;money)"),
              1);
    EXPECT_TRUE(list().getArmy("Ninja")->isUnlocked());
    cards = others(dialog);
    ninja = std::ranges::find(cards, "Ninja", &cArmySelectInfo::getArmyId);
    ASSERT_NE(ninja, cards.end());
    EXPECT_FALSE((*ninja)->isCanBuy());
}

TEST_F(ArmyPages, CardsShowWhatHasChangedOnTheCatsPage) {
    enterLobby("");
    cArmyData& cat = *list().getArmy("Swordsman");
    cDataBase::getTable(db_army)->setInt("Swordsman", 30);
    cat.addMaterialEvovle(50);
    balance().talentList()->getTalent("talent_sword_crit").addMaterial(2);
    player().addGold(150000 - player().getCurGold());
    cSingleton<cUserNotify>::GetInstance()->checkNotify();
    Node* card = openList()->_armyUsingInfos[0]->owner();
    Node *medal = card->find("root/card/rarity_node/medal"), *mark = card->find("root/notify");
    EXPECT_FALSE(medal->isVisible());
    EXPECT_TRUE(mark->isVisible()) << "a skill can be raised";
    openArmy("Swordsman");
    EXPECT_TRUE(cat.evovleArmy());
    cDialog::find<cDialogArmyInfo>()->close();
    EXPECT_TRUE(medal->isVisible());
    EXPECT_FALSE(mark->isVisible()) << "there is no gold left for it";
}

TEST_F(ArmyPages, GearMovesBetweenBagAndCat) {
    enterLobby("");
    bag().addEquip(equip_weapon, 2, 1);
    bag().addEquip(equip_weapon, 4, 1);
    Node* page = openArmy("Swordsman");
    const cArmyData& cat = *list().getArmy("Swordsman");
    auto state = [&] {
        return std::to_string(cat.getEquipId(0)) + ":" + std::to_string(bag().getCurNum(equip_weapon, 2)) +
               std::to_string(bag().getCurNum(equip_weapon, 4));
    };
    click(page, "root/tab2");
    click(page, "root/btnEquipAll");
    EXPECT_EQ(state(), "4:10");
    EXPECT_FALSE(page->find("root/btnEquipAll/notify")->isVisible());
    Node* gains = page->find("root/attribute_effect");
    ASSERT_TRUE(gains);
    EXPECT_TRUE(gains->isVisible());
    cDialog::find<cDialogArmyInfo>()->loadArmy("Archer");
    EXPECT_FALSE(gains->isVisible()) << "they were the other's";
    cDialog::find<cDialogArmyInfo>()->loadArmy("Swordsman");

    click(page, "root/weapon_node/equip_0/touch");
    wait(1);
    Node* piece = cDialog::find<cDialogEquipInfo>()->getUI();
    EXPECT_EQ(text(piece, "root/lblName"), "Knight's sword");
    EXPECT_FALSE(piece->find("root/node_equip")->isVisible()) << "it is worn";
    click(piece, "root/node_change/btnChange");
    wait(1);
    auto* choice = cDialog::find<cDialogListEquip>();
    ASSERT_TRUE(choice);
    std::string damage = text(page, "root/tab_attr/attributes/damage_melee/lblValue");
    click(choice->getUI()->find("root/list_equip")->children().front(), "touch");
    wait(1);
    click(cDialog::find<cDialogEquipInfo>()->getUI(), "root/node_equip/btnChange");
    EXPECT_EQ(state(), "2:01");
    EXPECT_NE(text(page, "root/tab_attr/attributes/damage_melee/lblValue"), damage);
    wait(1);
    EXPECT_FALSE(cDialog::find<cDialogListEquip>());
    click(page, "root/btnUnequip");
    click(page, "root/btnUnequip");
    EXPECT_EQ(state(), "-1:11");
}

TEST_F(ArmyPages, GemSlotsOpenWithTheCatsLevel) {
    enterLobby("Sorcerer");
    cUserGem::addGem("ruby_1", 1);
    Node* page = openArmy("Sorcerer");
    EXPECT_FALSE(page->find("root/weapon_node/gem_2")->isVisible());
    click(page, "root/weapon_node/gem_1/touch");
    EXPECT_FALSE(cDialog::find<cDialogListEquip>());
    click(page, "root/weapon_node/gem_0/touch");
    auto* choice = cDialog::find<cDialogListEquip>();
    ASSERT_TRUE(choice);
    wait(1);
    click(choice->getUI()->find("root/list_equip")->children().front(), "touch");
    wait(1);
    click(cDialog::find<cDialogEquipInfo>()->getUI(), "root/node_equip/btnChange");
    EXPECT_EQ(list().getArmy("Sorcerer")->getSlotGem(0), "ruby_1");
    EXPECT_EQ(cUserGem::getNumGem("ruby_1"), 0);

    cUnitContent("money:crystal:1000").acquire();
    click(page, "root/tab2");
    std::string price = text(page, "root/tab_gem/btnBuySlot/lblGem");
    int crystals = player().getCurCrystal();
    click(page, "root/tab_gem/btnBuySlot/touch");
    wait(1);
    click(cDialog::find<cDialogPowerUp>()->getUI(), "root/btnConfirm");
    EXPECT_EQ(std::to_string(crystals - player().getCurCrystal()), price);
    click(page, "root/weapon_node/gem_1/touch");
    EXPECT_TRUE(cDialog::find<cDialogListEquip>()) << "it is open now";
}

TEST_F(ArmyPages, SkillsCostWhatTheirButtonSays) {
    enterLobby("");
    balance().talentList()->getTalent("talent_sword_crit").addMaterial(2);
    player().addGold(150000);
    Node* page = openArmy("Swordsman");
    click(page, "root/tab_skill/skill1/touch");
    Node* button = page->find("node_skill_detail/root/upgrade_skill/touch");
    std::string price = text(button, "lblPrice");
    int gold = player().getCurGold();
    static_cast<Widget*>(button)->click();
    EXPECT_EQ(std::to_string(gold - player().getCurGold()), price);
}

TEST_F(ArmyPages, PointsRaiseAttributesAndComeBackForGold) {
    enterLobby("");
    cArmyData& cat = *list().getArmy("Swordsman");
    cat.addExp(3000);
    player().addGold(100000);
    Node* page = openArmy("Swordsman");
    int points = cat.getCurAttributePoint(), gold = player().getCurGold();
    EXPECT_FALSE(page->find<Widget>("root/tab_attr/btn_reset")->isEnabled())
        << "there is nothing to take back";
    Node* row = page->find("root/tab_attr/attributes/health");
    std::string value = text(row, "lblValue");
    click(row, "btnUpgrade");
    EXPECT_EQ(cat.getCurAttributeLevel("health"), 1);
    EXPECT_EQ(text(page, "root/tab_attr/stone/lblStoneMax"), std::to_string(cat.getCurAttributePoint()));
    EXPECT_LT(cat.getCurAttributePoint(), points);
    EXPECT_NE(text(row, "lblValue"), value);

    EXPECT_TRUE(page->find<Widget>("root/tab_attr/btn_reset")->isEnabled());
    click(page, "root/tab_attr/btn_reset");
    wait(1);
    auto answer = cDialog::find<cDialogConfirm>()->_callBackConfirm;
    cDialog::find<cDialogArmyInfo>()->close();
    answer();
    EXPECT_EQ(cat.getCurAttributeLevel("health"), 0);
    EXPECT_EQ(cat.getCurAttributePoint(), points);
    EXPECT_LT(player().getCurGold(), gold);
}

TEST_F(ArmyPages, EvolvingMovesToTheNextStage) {
    enterLobby("");
    cArmyData& cat = *list().getArmy("Swordsman");
    cDataBase::getTable(db_army)->setInt("evovle_Swordsman", 1);
    cat.addMaterialEvovle(150);
    Node* page = openArmy("Swordsman");
    click(page, "root/tab1");
    EXPECT_TRUE(page->find("root/tab_evovle/evovle_status/evovle_1/bg_sel")->isVisible());
    click(page, "root/tab_evovle/evovle_status/btnUpgrade");
    EXPECT_EQ(cat.getCurEvovle(), 1);  // it has no gold
    EXPECT_FALSE(cDialog::find<cDialogEvovleComplete>());
    ASSERT_TRUE(cDialog::find<cDialogConfirmBuyDiamond>());
    EXPECT_EQ(text(cDialog::find<cDialogConfirmBuyDiamond>()->getUI(), "root/lblTitle"), "Not enough gold");
    while (cat.getCurLevel() < 50) cat.addExp(cat.getRequireExp());
    player().addGold(250000);
    player().reduceGold(player().getCurGold());  // for a skill, on the same page
    EXPECT_FALSE(page->find<Widget>("root/tab_evovle/evovle_status/btnUpgrade")->isBright());
    player().addGold(250000);
    click(page, "root/tab_evovle/evovle_status/btnUpgrade");
    EXPECT_EQ(cat.getCurEvovle(), 2);
    EXPECT_TRUE(cDialog::find<cDialogEvovleComplete>());
    EXPECT_TRUE(page->find("root/tab_evovle/evovle_status/evovle_2/bg_sel")->isVisible());
    EXPECT_FALSE(page->find("root/tab_evovle/evovle_status/btnUpgrade")->isVisible());
    EXPECT_EQ(text(page, "root/tab_evovle/attributes/health/lblNext"), "(Max)");
}

TEST_F(ArmyPages, CatsWithANewLevelComeOneAfterTheOther) {
    enterLobby("Archer");
    for (const char* id : {"Swordsman", "Archer"}) list().getArmy(id)->addExp(1000);
    ASSERT_TRUE(cDialogArmyLevelUp::openNext());
    for (const char* id : {"Swordsman", "Archer"}) {
        wait(1);
        auto* dialog = cDialog::find<cDialogArmyLevelUp>();
        ASSERT_TRUE(dialog);
        EXPECT_EQ(text(dialog->getUI(), "root/lblName"), list().getArmy(id)->getName());
        click(dialog->getUI(), "root/btnClose");
    }
    wait(1);
    EXPECT_FALSE(cDialog::find<cDialogArmyLevelUp>());
    EXPECT_TRUE(cArmyData::_listArmyLevelUp.empty());
}

TEST_F(ArmyPages, SpellsComeWithTheCampaignAndGrowForMoneyAndMaterial) {
    enterLobby("", 6);
    auto* dialog = cDialog::createDialog<cDialogSkills>();
    auto upgrades = [] {
        const auto& spells = *cSingleton<cUserItem>::GetInstance();
        int sum = 0;
        for (const std::string& id : spells.getListAll()) sum += spells.getLevelItem(id) - 1;
        return sum;
    };
    auto& rows = dialog->getUI()->find("root/list_item")->children();
    EXPECT_FALSE(rows.front()->find("sprQuestion")->isVisible());
    EXPECT_TRUE(rows.back()->find("sprQuestion")->isVisible());
    player().addGold(100000);
    int gold = player().getCurGold();
    dialog->getBtnUp(0)->click();
    EXPECT_EQ(upgrades(), 0) << "it takes a material, too";
    EXPECT_EQ(player().getCurGold(), gold);
    cUnitContent("material", "0", 1).acquire();
    dialog->getBtnUp(0)->click();
    dialog->getBtnUp(0)->click();
    EXPECT_EQ(upgrades(), 1);
    EXPECT_EQ(text(rows.front(), "level/lblCurLevel"), "2");
    EXPECT_LT(player().getCurGold(), gold);
    player().reduceGold(player().getCurGold());  // in the shop, which is open there, too
    EXPECT_EQ(rows.front()->find<Text>("node_up/gold/lblPrice")->textColor(), colours::kRed);
}

TEST_F(ArmyPages, AQuestForOneSkillLeadsToItsCat) {
    enterLobby("");
    cQuestDaily quest("skill");
    quest._id = "talent_sword_crit";
    quest.goTo();
    wait(1);
    auto* page = cDialog::find<cDialogArmyInfo>();
    ASSERT_TRUE(page);
    EXPECT_EQ(text(page->getUI(), "lblName"), list().getArmy("Swordsman")->getName());
}

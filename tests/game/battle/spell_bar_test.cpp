#include "engine/widgets/text.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/spare/item_bar.h"
#include "game/battle/spells/gp_item_list.h"
#include "game/rules/spells/item_ig.h"
#include "game/rules/spells/user_item.h"
#include "game/ui/resources_ex.h"
#include "tests/game/battle/battle_run.h"

class SpellBar : public BattleRun {
protected:
    SpellBar() {
        auto* items = cSingleton<cUserItem>::GetInstance();
        items->setItemInSlot(0, "item_frozen");
        items->setItemInSlot(1, "item_mana");
        items->setItemInSlot(2, "");
        items->addItem("item_frozen", 2);
        items->addItem("item_mana", 1);
        Node* node = layouts().createOnlyNodeWithURL("nodes/item_bar.csb");
        view().getNodeUI()->addChild(node);
        node->setPosition({300, 60});
        _bar = node->obtain<cGPItemList>();
        wait(0.1);
    }

    // Each answers whether an item is selected then.
    bool tapSlot(int slot) { return tap(_bar->owner()->worldPosition() + Vec2{62.f * float(slot), 0}); }
    bool tapField(Vec2 point) { return tap(view().convertToWorldSpace(point)); }

    Weak<cGPItemList> _bar;

private:
    bool tap(Vec2 point) {
        _bar->onTouchBegin(point);
        _bar->onTouchEnded(point);
        return _bar->isInSelectItem();
    }
};

TEST_F(SpellBar, CastsWhatIsReadyWhereTheFieldIsTapped) {
    cHero* enemy = place("Zombie", 1, {400, 200});
    EXPECT_FALSE(tapSlot(0)) << "its pause has just begun";
    _bar->skipTime(10);
    EXPECT_FALSE(tapSlot(2)) << "nothing is there";

    EXPECT_TRUE(tapSlot(0));
    EXPECT_FALSE(tapSlot(0));
    EXPECT_TRUE(tapSlot(0));
    EXPECT_FALSE(tapField({400, 5000}));
    EXPECT_TRUE(tapSlot(0)) << "beside the field it wasn't used up";
    EXPECT_FALSE(tapField({400, 200}));
    wait(1);
    EXPECT_TRUE(enemy->isSubState(cHero::SUB_FROZEN));
    EXPECT_FALSE(tapSlot(0));
    EXPECT_EQ(sdk.count("logEvent(ingame_item_use, item_id;item_frozen;game_mode;classic)"), 1);
}

TEST_F(SpellBar, StrikesWhoseFacesAreTapped) {
    constexpr float kTop = 235, kMiddle = 100;  // the faces of the first are above the field
    cSingleton<cUserItem>::GetInstance()->addItem("item_frozen", 3);
    for (const char* id : {"Zombie", "Golem"})
        for (float y : {kTop, kMiddle}) {
            cHero* enemy = place(id, 1, {400, y});
            _bar->skipTime(10);
            tapSlot(0);
            tapField(enemy->position() + Vec2{0, 0.6f * enemy->getTall()});
            wait(1);
            EXPECT_TRUE(enemy->isSubState(cHero::SUB_FROZEN)) << id << " at " << y;
            enemy->destroy();
        }
    cHero* raider = place("ZombieBalloon", 1, {5, kMiddle});
    _bar->skipTime(10);
    tapSlot(0);
    tapField(raider->getMiddle() - Vec2{15, 0});
    wait(1);
    EXPECT_TRUE(raider->isSubState(cHero::SUB_FROZEN)) << "it hangs over the castle";
    place("Golem", 1, {400, kMiddle});
    Vec2 behind = view().convertToWorldSpace({400, kMiddle + 70});
    EXPECT_FLOAT_EQ(cItemIG("item_heal").placeToStrike(behind).y, kMiddle + 70) << "where the cats are";
}

TEST_F(SpellBar, IsNoPlaceToStrike) {
    _bar->owner()->setPosition({300, 200});
    _bar->skipTime(10);
    Vec2 frost = _bar->owner()->worldPosition();
    _bar->onTouchBegin(frost + Vec2{25, 0});
    _bar->onTouchEnded(frost + Vec2{32, 0});
    EXPECT_TRUE(_bar->isInSelectItem()) << "the finger has trembled";
    EXPECT_TRUE(tapSlot(1)) << "its pause isn't over";
    EXPECT_EQ(cSingleton<cUserItem>::GetInstance()->getItemNum("item_frozen"), 2);
}

TEST_F(SpellBar, GivesManaAtOnce) {
    view().getManaBar()->addCost(50);
    view().getManaBar()->setIsEnable(false);
    float mana = view().getManaBar()->getCurMana();
    _bar->skipTime(20);
    EXPECT_FALSE(tapSlot(1));
    EXPECT_EQ(cSingleton<cUserItem>::GetInstance()->getItemNum("item_mana"), 0);
    wait(3);
    EXPECT_GT(view().getManaBar()->getCurMana(), mana);
}

TEST_F(SpellBar, ExplainsItemsInABoxThatFitsTheText) {
    Node* box = view().getNodeUI()->find("tip_trash")->copy();
    view().getNodeUI()->addChild(box);
    auto* info = make<cItemInfoIG>();
    box->addComponent(info);
    info->showItem("item_frozen");
    EXPECT_EQ(box->find<Text>("lblName")->text(), "Frost");
    EXPECT_EQ(box->find("bg")->size().height, 52 + 22) << "of 64 letters";
    wait(4.9);
    EXPECT_TRUE(box->isVisible());
    wait(1);
    EXPECT_FALSE(box->isVisible());
}

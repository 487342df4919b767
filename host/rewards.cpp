// `./play rewards`: a good of every type in each widget that shows rewards.
#include <array>
#include <functional>

#include "engine/draw/picture.h"
#include "engine/layout/layout.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "game/content/card_purchase.h"
#include "game/content/card_slot_market.h"
#include "game/content/chest_reward_node.h"
#include "game/content/gift_node.h"
#include "game/content/gift_rect.h"
#include "game/content/item_inventory.h"
#include "game/content/node_daily_gift.h"
#include "game/content/raid_gift_node.h"
#include "game/content/result_icons.h"
#include "game/data/data_balance.h"
#include "host/gallery.h"
#include "host/run.h"
#include "host/script.h"

static constexpr std::array kGoods{
    "money:gold:12500",
    "money:diamond:600",
    "money:crystal:2",
    "material_skill:talent_sword_crit:12",
    "castle_material:iron:5",
    "gem:ruby_3:1",
    "army_unlock:Archer:1",
    "chest:golden_chest:1",
    "item:item_heal:3",
    "random:daily:1",
    "weapon:4:1",
    "shoes:2:2",
    "misc:pass_ads:2",
    "material:1:8",
    "event_material:item_1:4",
    "chest_army:army_chest_1:1",
    "material_army:Swordsman:10",
};

// One widget for each good, in rows from the top left.
struct Show {
    std::function<Node*(const cUnitContent&)> create;
    float cell;
    Vec2 offset;  // of a widget's place from its cell's lower left
};

template <class T>
static Node* on(const std::string& layout, const cUnitContent& gift) {
    Node* cell = layout.empty() ? make<Node>() : Layout::load(layout);
    cell->obtain<T>()->loadGift(gift);
    return cell;
}

static Node* giftNode(const cUnitContent& gift) {
    Node* cell = make<Node>();
    cell->obtain<cGiftNode>()->loadGift(gift, false, 1);
    return cell;
}

static Node* giftRect(const cUnitContent& gift) {
    auto* cell = cGiftRect::createNode();
    cell->setGift(gift, 12.34f);
    return cell->owner();
}

static Node* inventory(const cUnitContent& gift) {
    auto* cell = cItemInventory::createItemInventory();
    cell->loadGift(gift);
    return cell->owner();
}

static Node* day(const cUnitContent& gift) {
    static int days = 0;
    auto* cell = cNodeDailyGift::createNode();
    cell->setItemId(gift, days % 3);
    cell->setDay(++days);
    if (days % 3 == 0) cell->setTimeLeft(3700);
    return cell->owner();
}

static Node* resultIcon(const cUnitContent& gift) {
    if (gift.getType() == content_army_unlock) return cArmyNode::createNode(gift.getId())->owner();
    if (gift.getType() == content_item) return cSpellNode::createNode(gift.getId())->owner();
    if (gift.getType() == content_gem || gift.isUnitEquip()) return cEquipNode::createEquip(gift)->owner();
    if (gift.getType() == content_money || gift.getType() == content_misc)
        return cNodeMoney::createNodePremium(gift)->owner();
    return cMaterialNode::createNode(gift)->owner();
}

static Node* purchase(const cUnitContent& gift) {
    Node* card = Layout::load("dialogs/shop/card_purchase.csb");
    card->obtain<cCardPurchase>()->setGift(gift);
    return card;
}

static Node* slot(const cUnitContent& gift) {
    Node* card = Layout::load("dialogs/shop/card_black_market.csb");
    auto* content = make<cCardSlotMarket>();
    card->addComponent(content);
    content->setGiftId(gift.getType() == content_chest ? "" : gift.getRewardInfo(), "money:crystal:12500");
    return card;
}

static Node* bigCard(const cUnitContent& gift) {
    Node* layout = Layout::load("dialogs/chest_rewards.csb");
    Ref<Node> card = layout->find("reward_node");
    card->removeFromParent();
    card->setVisible(true);
    card->setScale(0.5f);
    card->obtain<cChestRewardNode>()->loadGift(gift);
    Node* cell = make<Node>();
    cell->addChild(card);
    card->setPosition({0, 0});
    return cell;
}

static void showPage(const Show& show) {
    auto* scene = make<Scene>();
    Vec2 at{10, 470 - show.cell};
    for (const char* text : kGoods) {
        Node* widget = show.create(cUnitContent(text));
        widget->setPosition(at + show.offset);
        scene->addChild(widget);
        at.x += show.cell;
        if (at.x + show.cell > 795) at = {10, at.y - show.cell};
    }
    Loop::switchTo(scene);
    play(1);
}

static void showRewards(Words words) {
    const std::map<std::string, Show> kShows{
        {"gift", {giftNode, 100, {50, 60}}}, {"rect", {giftRect, 90, {}}},
        {"inventory", {inventory, 90, {}}},  {"day", {day, 112, {}}},
        {"result", {resultIcon, 90, {}}},    {"purchase", {purchase, 128, {}}},
        {"slot", {slot, 132, {}}},           {"card", {bigCard, 155, {77, 70}}},
    };
    while (!cSingleton<cDataBalance>::GetInstance()->armyList()) play(0.1);  // the logo's end brings it
    auto show = kShows.find(words[0]);
    if (show == kShows.end())
        fail("rewards are shown as gift, rect, inventory, day, result, purchase, slot or card");
    Pictures::loadSheet("icons/promotion/promotions.plist");
    showPage(show->second);
}

static const AddStep s_step(
    {"rewards", {"WIDGET"}, "shows a good of every type in it: gift, day, card…", showRewards});

// Every type of reward, in every widget that shows rewards.
#include "engine/layout/layout.h"
#include "engine/widgets/scroll_view.h"
#include "game/core/utils.h"
#include "game/screens/gear/item_inventory.h"
#include "game/screens/gifts/node_daily_gift.h"
#include "game/screens/goods/card_bar.h"
#include "game/screens/goods/chest_reward_node.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/goods/equip_node.h"
#include "game/screens/goods/gift_rect.h"
#include "game/screens/shop/card_purchase.h"
#include "game/screens/shop/card_slot_market.h"
#include "game/screens/shop/dialog_black_market.h"
#include "game/screens/shop/dialog_confirm_buy.h"
#include "game/screens/shop/skip_ads_badge.h"
#include "host/gallery.h"

static constexpr const char* kRewards[]{
    "money:gold:250",
    "money:gold:12500",
    "money:gold:100000",
    "money:diamond:60",
    "money:diamond:12000",
    "money:crystal:25",
    "material_skill:skill_samurai_combo:4",
    "castle_material:wood:5",
    "castle_material:iron:80",
    "gem:ruby_1:1",
    "gem:topaz_5:2",
    "item_active:num_help:1",
    "army_unlock:Knight:1",
    "location:1:5",
    "chest:wooden_chest:1",
    "chest:epic_chest:3",
    "item:item_heal:3",
    "random:daily:1",
    "weapon:2:1",
    "head:4:2",
    "body:0:1",
    "shoes:5:12",
    "misc:pass_ads:3",
    "misc:remove_ads:1",
    "misc:battle_pass:1",
    "material:1:2",
    "level:castle:3",
    "event_material:item_2:12",
    "chest_army:army_chest_2:1",
    "material_army:Archer:10",
};

// Fills the stage with one place for each reward; `side` is how wide the widget is.
static void showAll(Node& stage, float side, const std::function<void(Node&, const cUnitContent&)>& fill) {
    constexpr int kColumns = 6;
    constexpr float kWidth = 74, kHeight = 79;
    int i = 0;
    for (const char* text : kRewards) {
        Node* place = make<Node>();
        place->setPosition(
            {2 + kWidth * (float(i % kColumns) + 0.5f), 398 - kHeight * (float(i / kColumns) + 0.5f)});
        place->setScale((kWidth - 6) / side);
        stage.addChild(place);
        fill(*place, cUnitContent(text));
        ++i;
    }
}

static void addMiddle(Node& place, Node* node) {
    node->setPosition({-node->size().width / 2, -node->size().height / 2});
    place.addChild(node);
}

static Node* addLayout(Node& place, const char* url) {
    Node* node = Layout::load(url);
    addMiddle(place, node);
    return node;
}

// --- Words and pictures of the record itself

static Node* row(const cUnitContent& reward) {
    Node* row = make<Node>();
    row->setSize({430, 52});
    auto add = [row](const std::string& picture, float x, float side) {
        if (!picture.empty()) addPicture(*row, picture, {x, 26}, side);
    };
    add(reward.getBGIcon(), 26, 48);
    add(reward.getBorderIcon(), 26, 48);
    add(reward.getIconUrl(), 26, 34);
    add(reward.getSimpleIconUrl(), 326, 26);
    add(reward.getPriceIconUrl(), 356, 26);
    add(reward.getRankGiftIconUrl(), 386, 26);
    add(reward.getIconDrop(), 416, 26);

    auto say = [row](const std::string& words, float y, float height) {
        Text* text = addLabel(*row, "", {56, y});
        text->setMarkedText(cUtils::replaceString(words, "\n", " "));
        text->setFontSize(12);
        text->setAnchor({0, 0.5f});
        text->setAlign(Text::Align::Left, Text::VerticalAlign::Center);
        text->setBox({250, height});
        text->setOverflow(Text::Overflow::Shrink);
    };
    say("#FFE08A#" + reward.getName() + reward.getContent() + " #FFFFFF#" + reward.getRewardInfo(), 42, 16);
    say(reward.getDesc(), 18, 32);
    return row;
}

static void words(Node& stage) {
    auto* list = make<ListView>();
    list->setSize({440, 392});
    list->setPosition(kStageCenter);
    stage.addChild(list);
    for (const char* text : kRewards) list->addChild(row(cUnitContent(text)));
}

// --- Widgets

static void icons(Node& stage) {
    showAll(stage, 152,
            [](Node& place, auto& reward) { place.obtain<cGiftNode>()->loadGift(reward, true, 0.9f); });
}
static void bareIcons(Node& stage) {
    showAll(stage, 110, [](Node& place, auto& reward) { place.obtain<cGiftNode>()->loadOnlyGift(reward); });
}
static void cells(Node& stage) {
    showAll(stage, 72, [](Node& place, auto& reward) {
        addLayout(place, "dialogs/chest_reward/gift_rect.csb")
            ->find("gift")
            ->obtain<cRaidGiftNode>()
            ->loadGift(reward);
    });
}
static void bag(Node& stage) {
    Text* told = addLabel(stage, "", {224, 8});
    showAll(stage, 72, [told](Node& place, auto& reward) {
        auto* item = cItemInventory::createItemInventory();
        item->loadGift(reward);
        item->_callBackTouch = [told](auto& tapped) { told->setText(tapped.getRewardInfo()); };
        addMiddle(place, item->owner());
    });
}
static void chances(Node& stage) {
    showAll(stage, 72, [](Node& place, auto& reward) {
        auto* rect = cGiftRect::createNode();
        rect->setGift(reward, 12.34f);
        rect->setLock(reward.getType() == content_army_unlock);
        addMiddle(place, rect->owner());
    });
}

static cResultIcon* resultIcon(const cUnitContent& reward) {
    switch (reward.getType()) {
        case content_army_unlock:
            return cArmyNode::createNode(reward.getId());
        case content_item:
            return cSpellNode::createNode(reward.getId());
        case content_material:
            return cScrollBookNode::createNode(reward);
        case content_castle_material:
        case content_event_material:
            return cMaterialNode::createNode(reward);
        case content_misc:
            return cNodeMoney::createNodePremium(reward);
        case content_gem:
            return cEquipNode::createEquip(reward);
        default:
            return reward.isUnitEquip() ? static_cast<cResultIcon*>(cEquipNode::createEquip(reward))
                                        : cNodeMoney::createNode(reward);
    }
}
static void afterBattle(Node& stage) {
    float delay = 0;
    showAll(stage, 92, [&delay](Node& place, auto& reward) {
        auto* icon = resultIcon(reward);
        addMiddle(place, icon->owner());
        icon->playShow(delay += 0.05f);
    });
}

static void claimCards(Node& stage) {
    showAll(stage, 240, [](Node& place, auto& reward) {
        Node* card = Layout::load("dialogs/chest_rewards.csb")->find("reward_node");
        card->setPosition({});
        place.addChild(card);
        auto* filler = make<cChestRewardNode>();
        card->addComponent(filler);
        filler->loadGift(reward);
    });
}
static void purchaseCards(Node& stage) {
    showAll(stage, 180, [](Node& place, auto& reward) {
        auto* card = make<cCardPurchase>();
        addLayout(place, "dialogs/shop/card_purchase.csb")->addComponent(card);
        card->setGift(reward);
    });
}
static void marketCards(Node& stage) {
    showAll(stage, 170, [](Node& place, auto& reward) {
        auto* card = make<cCardSlotMarket>();
        addLayout(place, "dialogs/shop/card_black_market.csb")->addComponent(card);
        card->setGiftId(reward.getType() == content_location ? "" : reward.getRewardInfo(),
                        "money:crystal:12500");
    });
}
static void days(Node& stage) {
    int day = 0;
    showAll(stage, 124, [&day](Node& place, auto& reward) {
        auto* cell = cNodeDailyGift::createNode();
        cell->setItemId(reward, day % 3);
        cell->setDay(++day);
        cell->setTimeLeft(day % 3 == 0 ? 3700 : 0);
        addMiddle(place, cell->owner());
    });
}

// Each tap on the exhibit brings a ticket more.
static void tickets(Node& stage) {
    static int count = 0;
    Node* layout = Layout::load("host/tickets.csb");
    layout->setPosition(kStageCenter);
    stage.addChild(layout);
    layout->find("btnAd/ads_avail")->obtain<cSkipAdsAvail>();
    auto* offer = make<cSkipAdsNode>();
    layout->find("skip_ads")->addComponent(offer);
    offer->setNumSkip(10);
    if (count++) cUnitContent("misc:pass_ads:1").acquire();
}

// --- Dialogs

static void claim(Node&) {
    cGameUtils::showAddUnitContent(cListUnitContent("money:gold:1234567|material_army:Archer:12|weapon:5:1"));
}
static void chest(Node&) {
    cUnitContent("chest:epic_chest:1").acquire(false, true);
}
static void buy(Node&) {
    auto* dialog = cDialog::createDialog<cDialogConfirmBuy>();
    dialog->setListGift(cListUnitContent("money:gold:15000|money:diamond:300|chest:epic_chest:1"));
    dialog->setPrice(cUnitContent("money:crystal:45"));
}
static void market(Node&) {
    cDialog::createDialog<cDialogBlackMarket>();
}

static constexpr Exhibit kExhibits[]{
    {"Words", words},
    {"Icons", icons},
    {"Bare icons", bareIcons},
    {"Cells", cells},
    {"Bag", bag},
    {"Chances", chances},
    {"After battle", afterBattle},
    {"Claim cards", claimCards},
    {"Purchases", purchaseCards},
    {"Salesman", marketCards},
    {"Days", days},
    {"Tickets", tickets},
    {"Claim", claim},
    {"Chest", chest},
    {"Buy", buy},
    {"Market", market},
};
const std::span<const Exhibit> kRewardExhibits(kExhibits);

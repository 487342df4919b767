#include "game/screens/shop/sales_man_node.h"

#include "engine/widgets/widget.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/black_market.h"
#include "game/screens/goods/gift_node.h"

void cSalesManNode::onAdd() {
    _anim = cNodeAction::create("armies/salesman.csb");
    owner()->addComponent(_anim);
    _anim->playActionLoop("idle");
    if (Node* box = owner()->find("box")) {
        _boxAnim = cNodeAction::create("armies/salesman_box.csb");
        box->addComponent(_boxAnim);
    }
    owner()->listen(event_salesman, [this](const Event&) { loadGiftEffect(); });
    loadGiftEffect();
}

void cSalesManNode::loadGiftEffect() {
    constexpr int kCycle = 1989, kSlots = 4;
    constexpr float kStay = 9;  // seconds
    const cBlackMarket& market = *player().getBlackMarket();
    const ulo::Json& goods = cDataJson::getJson(json_black_market).at(market.getGiftIdx());
    _gifts.clear();
    for (int slot = 0; slot < kSlots && slot < goods.size(); ++slot)
        if (!market.isBought(slot)) _gifts.push_back(cUtils::split(goods.at(slot).toString(), "|")[0]);

    owner()->stopActions(kCycle);
    if (!_boxAnim) return;
    _boxAnim->setVisible(!_gifts.empty());
    playAnimShowGift(0);
    if (_gifts.size() < 2) return;
    auto* next = act::call([this] {
        _boxAnim->playActionNoLoop("hide", [this] { playAnimShowGift((_current + 1) % _gifts.size()); });
    });
    owner()->run(act::forever(act::sequence({act::delay(kStay), next})), kCycle);
}

void cSalesManNode::playAnimShowGift(size_t index) {
    if (index >= _gifts.size()) return;
    _current = index;
    if (Node* reward = _boxAnim->owner()->find("node_reward"))
        reward->obtain<cGiftNode>()->loadOnlyGift(cUnitContent(_gifts[index]));
    _boxAnim->playActionContinue("show", "idle");
    _anim->playActionContinue("show", "idle");
}

#include "game/screens/shop/dialog_black_market.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/data_json.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/black_market.h"
#include "game/screens/shop/card_slot_market.h"
#include "game/ui/counting.h"
#include "game/ui/layout_parts.h"

static cBlackMarket& market() {
    return *cSingleton<cUserProfiler>::GetInstance()->getBlackMarket();
}

void cDialogBlackMarket::onEnter() {
    cDialog::onEnter();
    market().checkLoad();
    onPress("bg", [this] { hide(); });
    onPress("card_detail", [this] { closeDetail(); });
    for (size_t slot = 0; slot < _cards.size(); ++slot) {
        Node* place = getUI()->find(format("root/node_card_%d", int(slot)));
        if (!place) continue;
        auto* card = make<cCardSlotMarket>();
        place->addComponent(card);
        _cards[slot] = card;
    }
    closeDetail();
    loadSlots();
    countDown();
    show();
    cUtils::autoAlignment(this);
}

void cDialogBlackMarket::loadSlots() {
    const ulo::Json& goods = cDataJson::getJson(json_black_market).at(market().getGiftIdx());
    for (int slot = 0; slot < int(_cards.size()); ++slot) {
        auto& card = _cards[size_t(slot)];
        if (!card) continue;
        auto texts = cUtils::split(goods.at(slot).toString(), "|");
        bool isOnOffer = !market().isBought(slot) && texts.size() == 2;
        card->setSlotIdx(slot);
        card->setGiftId(isOnOffer ? texts[0] : "", isOnOffer ? texts[1] : "");
    }
}

void cDialogBlackMarket::countDown() {
    int left = market().getTimeRefeshLeft();
    showPart(getUI(), "root/refresh", left > 0);
    auto* label = getUI()->find<Text>("root/refresh/lblTimeRemain");
    if (!label || left <= 0) return;
    auto* timer = TimerCounting::create(float(left), left, 0, TimerCounting::Clock);
    timer->SetCallBack(
        0,
        [this] {
            market().checkLoad();
            loadSlots();
        },
        1);
    label->run(timer);
}

void cDialogBlackMarket::playGiftDetail(const cUnitContent& gift) {
    if (Node* detail = showPart(getUI(), "card_detail")) {
        setPartText(detail, "panel/lblTitle", gift.getName());
        if (auto* words = detail->find<Text>("panel/lblDesc")) words->setMarkedText(gift.getDesc());
    }
}

void cDialogBlackMarket::closeDetail() {
    showPart(getUI(), "card_detail", false);
}

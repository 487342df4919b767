#include "game/screens/shop/dialog_black_market.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/data_json.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/black_market.h"
#include "game/screens/shop/card_slot_market.h"
#include "game/screens/shop/market_detail.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_effects.h"

static cBlackMarket& market() {
    return *player().getBlackMarket();
}

void cDialogBlackMarket::onEnter() {
    cDialog::onEnter();
    market().checkLoad();
    onPress("bg", [this] { hide(); });
    if (Node* detail = getUI()->find("card_detail")) _detail = detail->obtain<cMarketDetail>();
    hideParts(getUI(), {"txtContinue"});
    _callBackShow = [this] {
        if (Node* words = showPart(getUI(), "txtContinue")) cGameUtils::runActionScale(words, 0.95f, true, 1);
    };
    for (size_t slot = 0; slot < _cards.size(); ++slot) {
        Node* place = getUI()->find(format("root/node_card_%d", int(slot)));
        if (!place) continue;
        auto* card = make<cCardSlotMarket>();
        place->addComponent(card);
        _cards[slot] = card;
    }
    loadSlots();
    countDown();
    show();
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
    if (!showPart(getUI(), "root/refresh", market().getTimeRefeshLeft() > 0)) return;
    auto renew = [this] {
        market().checkLoad();
        loadSlots();
        countDown();
    };
    if (auto* label = getUI()->find<Text>("root/refresh/lblTimeRemain"))
        Countdown::run(label, [] { return market().getTimeRefeshLeft(); }, renew);
}

void cDialogBlackMarket::playGiftDetail(const cUnitContent& gift) {
    if (_detail) _detail->show(gift);
}

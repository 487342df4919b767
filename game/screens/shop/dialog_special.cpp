#include "game/screens/shop/dialog_special.h"

#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/random.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/shop/lobby_special.h"
#include "game/rules/shop/sale.h"
#include "game/screens/goods/raid_gift_node.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/countdown.h"
#include "game/ui/figures/character_obj.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

static cLobbySpecial& offers() {
    return *cSingleton<cLobbySpecial>::GetInstance();
}

bool cDialogSpecial::isWanted() {
    return !_isShowed && !offers().getListSpecial().empty();
}

void cDialogSpecial::onEnter() {
    constexpr const char* kLastPage = "special_idx_page";
    cDialog::onEnter();
    _isShowed = true;
    onPress("root/btnClose", [this] { hide(); });
    onPress("root/btnNext", [this] { turn(1); });
    onPress("root/btnPrev", [this] { turn(-1); });
    onPress("root/btnConfirm", [this] { buy(); });
    onPress("root/touch_info", [this] {
        if (_figure && _figure->isPlaying("idle")) playAnimEffect();
    });
    show();
    _offers = offers().getListSpecial();
    if (_offers.empty()) return hide();
    auto& saved = *cDataBase::getTable(db_misc);
    int count = int(_offers.size());
    _page = (std::clamp(saved.getInt(kLastPage, -1), -1, count - 1) + 1) % count;
    saved.setInt(kLastPage, _page);
    load();
}

void cDialogSpecial::onExit() {
    cDialog::onExit();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_lobby]);
}

// --- The page

void cDialogSpecial::turn(int pages) {
    if (_page + pages < 0 || _page + pages >= int(_offers.size())) return;
    _page += pages;
    load();
}

void cDialogSpecial::load() {
    showPart(getUI(), "root/btnPrev", _page > 0);
    showPart(getUI(), "root/btnNext", _page + 1 < int(_offers.size()));
    setPartText(getUI(), "root/lblPage", format("%d/%d", _page + 1, int(_offers.size())));
    cSale sale = cLobbySpecial::getSale(_offers[size_t(_page)]);
    auto gifts = sale.goods._list;
    if (!gifts.empty() && gifts[0].getType() == content_army_unlock) {
        showArmy(gifts[0].getId());
        gifts.erase(gifts.begin());
    }
    showGifts(gifts);
    setPartText(getUI(), "root/btnConfirm/lblPrice", sale.price.getPriceIAP());
    if (!showPart(getUI(), "root/ruyban_time", offers().getTimeLeft() > 0)) return;
    if (auto* label = getUI()->find<Text>("root/ruyban_time/lblEndIn"))
        Countdown::run(
            label, [] { return offers().getTimeLeft(); },
            [this] { showPart(getUI(), "root/ruyban_time", false); });
}

void cDialogSpecial::showGifts(const std::vector<cUnitContent>& gifts) {
    for (size_t i = 0; i < 3; ++i) {
        Node* place = showPart(getUI(), format("root/gift_%d", int(i)), i < gifts.size());
        if (!place) continue;
        place->obtain<cRaidGiftNode>()->loadGift(gifts[i]);
    }
}

// --- The cat shows off

void cDialogSpecial::showArmy(const std::string& id) {
    Node* place = getUI()->find("root/node_army/marker_army");
    _army = armies().getArmy(id);
    if (!place || !_army) return;
    qmxSDKv2::logScreen(format(SCREEN_NAME[screen_special_offer], id));
    place->removeAllChildren();
    Node* figure = _army->getAnim(5);
    place->addChild(figure);
    _figure = figure->component<cCharacterObj>(cNodeAction::COMPONENT_NAME);
    setPartText(getUI(), "root/ribbon/lblTitle", _army->getName());
    setPartText(getUI(), "root/bg_level/lblLevel", std::to_string(std::max(1, _army->getLevelDefault())));
    if (auto* words = getUI()->find<Text>("root/lblDesc")) words->setMarkedText(_army->getDesc());
    if (int hit = _figure ? _figure->getAction("skill").getFrameCallBack(0) : -1; hit != -1)
        _figure->addFrameEndCallFunc(hit, "skill_func", [this] { playSkillEffect(); });
    playAnimEffect();
}

void cDialogSpecial::playAnimEffect() {
    constexpr int kShow = 2000;  // tag
    constexpr float kPause = 8;
    Node* place = getUI()->find("root/node_army/marker_army");
    if (!place || !_figure) return;
    auto perform = [this] {
        if (!_figure) return;
        _figure->playActionNoLoop("atk", [this] { _figure->playActionContinue("skill", "idle"); });
    };
    place->stopActions(kShow);
    place->run(act::forever(act::sequence({act::call(perform), act::delay(kPause)})), kShow);
}

namespace {
// What the skill sends out.
struct SkillEffect {
    std::string_view army;
    const char* layout;
    const char *first, *then, *last;  // its animations; null when it plays once as a whole
    float flight;                     // how far it goes
};
}
static constexpr std::array kEffects{
    SkillEffect{"Knight", "armies/cat_knight_spirit_wave.csb", "move", "move", "end", 130},
    SkillEffect{"Ninja", "armies/cat_ninja_log_escape.csb", nullptr, nullptr, nullptr, 0},
    SkillEffect{"Shaman", "armies/cat_shaman_totem.csb", "active", "idle", "off", 0},
};

static void dressTotem(Node* totem) {
    constexpr const char* kPowers[]{"atk", "spd", "heal"};
    if (Node* figure = totem->child("totem"))
        figure->setPicture(
            format("armies/army_cat/army_cat_shaman/totem_%s.png", kPowers[Random::next() % 3]));
}

void cDialogSpecial::playSkillEffect() {
    constexpr float kAside = 70, kFlight = 0.25f, kStay = 3;
    auto effect = std::ranges::find(kEffects, std::string_view(_army->getId()), &SkillEffect::army);
    Node* stage = getUI()->find("root/node_army/marker_army");  // it goes when the cat does
    if (effect == kEffects.end() || !stage) return;
    auto* shown = layouts().createWithURL(effect->layout);
    stage->addChild(shown->owner());
    if (!effect->first) {
        _figure->setVisible(false);
        shown->_removeCallback = [this] {
            if (_figure) _figure->setVisible(true);
        };
        return shown->setAutoRemoved(0);
    }
    dressTotem(shown->owner());
    shown->setPositionX(kAside);
    shown->playActionContinue(effect->first, effect->then);
    auto leave = [shown, last = effect->last] { shown->setAutoRemoved(last); };
    bool isFlying = effect->flight > 0;
    shown->owner()->run(act::sequence(
        {isFlying ? act::moveBy(kFlight, {effect->flight, 0}) : act::delay(kStay), act::call(leave)}));
}

// --- Selling it

void cDialogSpecial::buy() {
    cLobbySpecial::getSale(_offers[size_t(_page)]).close([self = Weak(this)](bool) {
        if (self) self->hide();
    });
}

#include "game/battle/boosts/list_boost_status.h"

#include <algorithm>

#include "engine/widgets/text.h"
#include "game/battle/boosts/boost_status.h"
#include "game/core/data_json.h"
#include "game/core/utils.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/boosts/power_up.h"
#include "game/ui/game_utils.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

void cListBoostStatusNode::onAdd() {
    _listItems = owner()->find("list_items");
    if (Node* place = owner()->find("boost_detail")) {
        _detail = cNodeAction::create("nodes/boost_detail_2.csb");
        place->addComponent(_detail);
        place->setVisible(false);
        hideParts(place, {"root/arrow_0", "root/arrow"});
    }
    owner()->setVisible(false);
}

// --- The row

// Boosts of other types work elsewhere.
static bool raisePower(const cItemBoost& boost) {
    static constexpr std::pair<std::string_view, float cPowerUp::*> kEffects[] = {
        {"hp", &cPowerUp::health},
        {"atk", &cPowerUp::atkDamage},
        {"gold", &cPowerUp::gold},
        {"atk_speed", &cPowerUp::atkSpeed},
    };
    for (auto [type, factor] : kEffects) {
        if (type != boost.getType()) continue;
        cSingleton<cPowerUp>::GetInstance()->*factor = 1 + float(boost.getValue()) / 100;
        return true;
    }
    return false;
}

void cListBoostStatusNode::refesh() {
    cSingleton<cPowerUp>::GetInstance()->reset();
    _boosts.clear();
    _badges.clear();
    if (_listItems) _listItems->removeAllChildren();
    for (const ulo::Json& row : cDataJson::getJson(json_boost_item)) {
        cItemBoost boost{std::string(row.getKeyName())};
        if (cBoostSystem::getBoostTimeLeft(boost.getId()) <= 0) continue;
        boost.setLevel(cBoostSystem::getLevelBoost(boost.getId()));
        if (raisePower(boost)) addBadge(boost);
    }
    if (_listItems) cGameUtils::reArrangeHorizontal(_listItems, {}, 0, 0);
}

void cListBoostStatusNode::addBadge(const cItemBoost& boost) {
    if (!_listItems) return;
    auto* looks =
        cSingleton<cResourcesEx>::GetInstance()->createWithURL("dialogs/item_boost/boost_status.csb");
    auto* badge = make<cBoostNodeStatus>();
    looks->owner()->addComponent(badge);
    badge->load(int(_boosts.size()), boost, cBoostSystem::getBoostTimeLeft(boost.getId()));
    badge->_callBackTouch = [this](int index) { setDesc(index); };
    badge->_callBackEnd = [this] { refesh(); };
    _boosts.push_back(boost);
    _badges.push_back(badge);
    _listItems->addChild(looks->owner());
    looks->playActionContinue("show", "high_light");
    if (_isCounting) badge->playTime();
}

void cListBoostStatusNode::playTime() {
    _isCounting = true;
    for (cBoostNodeStatus* badge : _badges) badge->playTime();
}

void cListBoostStatusNode::stopTime() {
    _isCounting = false;
    for (cBoostNodeStatus* badge : _badges) badge->stopTime();
}

// --- What one does

void cListBoostStatusNode::setDesc(int index) {
    constexpr int kHideTag = 1989;
    constexpr float kShown = 5;  // seconds
    if (!_detail || index < 0 || index >= int(_boosts.size())) return;
    Node* popup = _detail->owner();
    if (auto* label = popup->find<Text>("root/lblDesc")) {
        std::string text = _boosts[size_t(index)].getDesc();
        label->setMarkedText("#FFFFFF#" +
                             cUtils::replaceString(text, "#A86C4A#", "#FFFFFF#"));  // was for paper
        label->setOverflow(Text::Overflow::Shrink);
    }
    popup->setVisible(true);
    _detail->playActionNoLoop("show");
    popup->stopActions(kHideTag);
    popup->run(act::sequence({act::delay(kShown), act::call([this] { _detail->setAutoHideAnim("hide"); })}),
               kHideTag);
}

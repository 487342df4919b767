#include "game/battle/boosts/list_boost_status.h"

#include <algorithm>

#include "engine/widgets/text.h"
#include "game/battle/boosts/boost_status.h"
#include "game/core/utils.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_arrangement.h"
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

void cListBoostStatusNode::show(const std::vector<cItemBoost>& boosts) {
    auto isSame = [](const cItemBoost& one, const cItemBoost& other) {
        return one.getId() == other.getId() && one.getValue() == other.getValue();
    };
    owner()->setVisible(true);
    if (!std::equal(boosts.begin(), boosts.end(), _boosts.begin(), _boosts.end(), isSame)) {
        _boosts = boosts;
        refesh();
    }
    for (cBoostNodeStatus* badge : _badges) badge->showTimeLeft();
}

void cListBoostStatusNode::refesh() {
    _badges.clear();
    if (!_listItems) return;
    _listItems->removeAllChildren();
    for (const cItemBoost& boost : _boosts) addBadge(boost);
    cGameUtils::reArrangeHorizontal(_listItems, {}, 0, 0);
}

void cListBoostStatusNode::addBadge(const cItemBoost& boost) {
    auto* looks = layouts().createWithURL("dialogs/item_boost/boost_status.csb");
    auto* badge = make<cBoostNodeStatus>();
    looks->owner()->addComponent(badge);
    badge->load(int(_badges.size()), boost);
    badge->_callBackTouch = [this](int index) { setDesc(index); };
    _badges.push_back(badge);
    _listItems->addChild(looks->owner());
    looks->playActionContinue("show", "high_light");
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

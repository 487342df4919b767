#include "game/screens/spare/quality_detail.h"

#include <array>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/army_words.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

cQualityDetail* cQualityDetail::createNode() {
    auto* popup = make<cQualityDetail>();
    popup->_action = layouts().createWithURL("nodes/quality_detail.csb");
    popup->_action->owner()->addComponent(popup);
    return popup;
}

void cQualityDetail::onAdd() {
    owner()->setPosition(cUtils::getCenterPos());
    if (auto* ground = owner()->find<Widget>("bg")) ground->onClick([this] { leave(); });
}

void cQualityDetail::leave() {
    if (_action->isPlaying()) return;
    cSound::playClick();
    _action->playActionNoLoop("hide", [node = Weak<Node>(owner())] {
        if (node) node->removeFromParent();
    });
}

void cQualityDetail::showDetail(int rarity, float value) {
    constexpr std::array RARITY_ICON{"icons/challenge/ic_common_skill.png",
                                     "icons/challenge/ic_rare_skill.png", "icons/challenge/ic_epic_skill.png",
                                     "icons/challenge/ic_legend_skill.png"};
    if (rarity < 0 || rarity >= int(RARITY_ICON.size())) return;
    _action->playActionNoLoop("show");
    std::string name = cText::getText(text_main, format("txt_rarity_%d", rarity));
    setPartPicture(owner(), "root/ic", RARITY_ICON[size_t(rarity)]);
    setPartText(owner(), "root/lblName", name);
    if (auto* label = owner()->find<Text>("root/lblName"))
        label->setTextColor(cGameUtils::getColorRarity(rarity));
    if (auto* label = owner()->find<Text>("root/lblDesc"))
        label->setMarkedText(format(cText::getText(text_main, "txt_quality_desc"),
                                    cText::getText(text_main, format("txt_rarity_%s", RARITY_NAME[rarity])),
                                    value));
}

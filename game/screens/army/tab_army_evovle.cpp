#include "game/screens/army/tab_army_evovle.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/event_names.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/army_data.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/attribute_army.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/army/dialog_evovle_complete.h"
#include "game/screens/army/evovle_rarity.h"
#include "game/screens/goods/card_bar.h"
#include "game/ui/layout_parts.h"

static constexpr int kLastStage = 2;

void cTabArmyEvovle::onAdd() {
    if (auto* button = owner()->find<Widget>("evovle_status/btnUpgrade"))
        button->onClick([this] { evolve(); });
    for (const char* event : {event_army_evolved, event_gold_added, event_gold_reduced})
        owner()->listen(event, [this](auto&) {
            if (_army) loadArmy(_army);
        });
}

void cTabArmyEvovle::evolve() {
    if (!_army || !_army->evovleArmy()) return cSound::playClick();
    cSound::playSFX("sounds/sfx_get_award_complete.mp3");
    cDialog::createDialog<cDialogEvovleComplete>()->loadArmy(_army);
}

void cTabArmyEvovle::loadArmy(cArmyData* army) {
    _army = army;
    loadAttributes();
    for (int stage = 0; stage <= kLastStage; ++stage) loadStage(stage);
    loadPrice();
}

void cTabArmyEvovle::loadAttributes() {
    constexpr float kLevels = 10;  // that one evolution counts for
    Node* list = owner()->find("attributes");
    if (!list) return;
    size_t used = 0;
    for (std::string attribute : ATTRIBUTE_EVOVLE_INFOS) {
        if (used == list->children().size()) break;
        if (_army->getAttributeValue(attribute, 1, _army->getCurAttributeLevel(attribute), -1) == 0) continue;
        Node* row = list->children()[used++];
        cAttributeArmy looks(_army, attribute);
        float step = _army->getIncrease(attribute) * kLevels, now = step * float(_army->getCurEvovle());
        row->setVisible(true);
        row->setName(attribute);
        setPartPicture(row, "sprIcon", looks.getIcon());
        setPartText(row, "lblName", looks.getName());
        setPartText(row, "lblCurrent", format("+%.1f%%", now));
        setPartText(row, "lblNext",
                    _army->isFullyEvolved() ? translated("(Max)") : format("+%.1f%%", now + step));
    }
    for (; used < list->children().size(); ++used) list->children()[used]->setVisible(false);
}

void cTabArmyEvovle::loadStage(int stage) {
    Node* medal = owner()->find(format("evovle_status/evovle_%d", stage));
    if (!medal) return;
    bool isCurrent = stage == _army->getCurEvovle();
    showPart(medal, "bg_sel", isCurrent);
    if (isCurrent && stage != kLastStage)
        for (const char* part : {"evovle_status/card_bar", "evovle_status/btnUpgrade"})
            if (Node* node = owner()->find(part)) node->setX(medal->position().x);
    int grade = _army->getRarity() + stage;
    if (Node* badge = medal->find("evovle_rarity")) badge->obtain<cEvovleRarity>()->loadArmy(*_army, stage);
    setPartPicture(medal, "army/icon/icon", _army->getIconPromote(grade + 1, ""));
    setPartPicture(medal, "army/border", _army->getBorderItem(grade));
}

void cTabArmyEvovle::loadPrice() {
    bool isLast = _army->getCurEvovle() >= kLastStage;
    if (Node* bar = showPart(owner(), "evovle_status/card_bar", !isLast))
        bar->obtain<cCardBar>()->setPercent(_army->getCurCardEvovle(), _army->getRequireCardEvovle());
    auto* button = dynamic_cast<Widget*>(showPart(owner(), "evovle_status/btnUpgrade", !isLast));
    if (!button) return;
    int level = _army->getLevelRequire();
    button->setBright(_army->getCurLevel() >= level &&
                      _army->getCurCardEvovle() >= _army->getRequireCardEvovle() &&
                      player().isGoldAvail(_army->getPriceEvovle()));
    setPartText(button, "lblLevel", format(cText::getText(text_main, "txt_require"), level));
    showPart(button, "lblLevel", _army->getCurLevel() < level);
    auto* label = button->find<Text>("lblPrice");
    Node* icon = button->find("icon");
    if (!label || !icon) return;
    label->setText(cUtils::ConvertMinimizeNumber(_army->getPriceEvovle()));
    centerTogether(button, icon, icon->size().width, label);
}

#include "game/screens/raid/army_select_raid.h"

#include "engine/widgets/widget.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/army/army_words.h"
#include "game/screens/army/army_slot_node.h"
#include "game/ui/layout_parts.h"

void cArmySelectRaid::onAdd() {
    hideParts(owner(), {"in_dispatch", "bg_level", "bg_class"});
    if (auto* touch = owner()->find<Widget>("card/touch"))
        touch->onClick([this] {
            cSound::playClick();
            if (!_isMarked && _callBackSelect) _callBackSelect(_army);
        });
}

void cArmySelectRaid::setArmy(cArmyData* army) {
    _army = army;
    if (Node* card = owner()->find("card")) card->obtain<cArmySlotNode>()->setArmyData(army);
}

Node* cArmySelectRaid::mark(const char* reason) {
    _isMarked = true;
    if (Node* portrait = owner()->find("card/sprIcon")) cUtils::setBright(portrait, false);
    hideParts(owner(), {"card/lblLevel"});
    return showPart(owner(), reason);
}

void cArmySelectRaid::setInDistpach() {
    mark("in_dispatch");
}

void cArmySelectRaid::setRequireLevel(int level) {
    if (Node* reason = mark("bg_level")) setPartText(reason, "lblLevel", levelText(level));
}

void cArmySelectRaid::setRequireClass(const std::string& classType) {
    if (Node* reason = mark("bg_class"))
        setPartPicture(reason, "ic_card", cGameUtils::getIconClassType(classType));
}

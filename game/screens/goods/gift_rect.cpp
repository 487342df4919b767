#include "game/screens/goods/gift_rect.h"

#include "engine/base/text.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

cGiftRect* cGiftRect::createNode() {
    auto* rect = make<cGiftRect>();
    layouts().createOnlyNodeWithURL("dialogs/chest_reward/gift_rect.csb")->addComponent(rect);
    return rect;
}

void cGiftRect::onAdd() {
    if (Node* cell = owner()->find("gift")) _cell = cell->obtain<cRaidGiftNode>();
    if (Node* ground = owner()->find("bg")) owner()->setSize(ground->size());
    setLock(false);
}

void cGiftRect::setLock(bool isLocked) {
    showPart(owner(), "lock", isLocked);
    if (isLocked && _cell) _cell->hideStringNumber();
}

void cGiftRect::setGift(const cUnitContent& gift, float percent) {
    if (!_cell) return;
    _cell->loadGift(gift);
    _cell->setStringNumber(format("%.1f%%", percent));
}

#include "game/content/gift_rect.h"

#include "engine/base/text.h"
#include "game/content/raid_gift_node.h"
#include "game/ui/resources_ex.h"

cGiftRect* cGiftRect::createNode() {
    constexpr const char* kLayout = "dialogs/chest_reward/gift_rect.csb";
    return cSingleton<cResourcesEx>::GetInstance()->createOnlyNodeWithURL(kLayout)->obtain<cGiftRect>();
}

void cGiftRect::onAdd() {
    _cell = owner()->find("gift")->obtain<cRaidGiftNode>();
    owner()->setSize(owner()->find("bg")->size());
    setLock(false);
}

void cGiftRect::setLock(bool locked) {
    owner()->find("lock")->setVisible(locked);
}

void cGiftRect::setGift(const cUnitContent& gift, float chance) {
    _cell->loadGift(gift);
    _cell->setStringNumber(format("%.1f%%", chance));
}

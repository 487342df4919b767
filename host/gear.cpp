// `./play gear`: every piece of gear and every gem in its slot, the best of each kind first, and what
// the best weapon says of itself.
#include "engine/layout/layout.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "game/rules/gear/list_equipment.h"
#include "host/gallery.h"
#include "host/run.h"
#include "host/script.h"
#include "host/start.h"

static void showGear(Words) {
    awaitStart();
    auto* scene = make<Scene>();
    constexpr float kSlot = 42, kLeft = 10;
    Vec2 at{kLeft, 434};
    for (int kind = equip_weapon; kind <= equip_scroll; ++kind) {
        for (const cEquipment& piece : cSingleton<cListEquipment>::GetInstance()->getListEquip(kind)) {
            Node* slot = Layout::load("dialogs/equip/equip.csb");
            piece.bindingNode(slot->find("root"));
            slot->setPosition(at);
            slot->setScale(0.41f);
            scene->addChild(slot);
            at.x += kSlot;
            if (at.x > 800 - kSlot) at = {kLeft, at.y - kSlot};
        }
        if (at.x > kLeft) at = {kLeft, at.y - kSlot};
    }
    const cEquipment& best = cSingleton<cListEquipment>::GetInstance()->getListEquip(equip_weapon)[0];
    addLabel(*scene, "", {560, 370})->setMarkedText(best.getDesc(1));
    Loop::switchTo(scene);
    play(1);
}

static const AddStep s_step({"gear", {}, "shows every piece of gear and every gem", showGear});

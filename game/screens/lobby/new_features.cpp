// What the campaign has opened is announced once, and then shown on the map.
#include <algorithm>

#include "engine/widgets/scroll_view.h"
#include "game/core/data_base.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/spells/user_item.h"
#include "game/screens/army/dialog_army_level_up.h"
#include "game/screens/goods/dialog_new_unit.h"
#include "game/screens/lobby/dialog_unlock_mode.h"
#include "game/screens/lobby/lobby.h"
#include "game/ui/game_utils.h"
#include "game/ui/resources_ex.h"
#include "game/ui/shadow_layer.h"

struct NewFeature {
    int feature;
    const char* flag;  // of db_misc
    bool isAsked;      // a won battle sets the flag; else it tells that the announcement has been made
    const char *name, *picture;
    const char* place;  // on the map, or a tab
};
constexpr NewFeature kNewFeatures[]{
    {feature_item_ig, "ShowTutGetSpell", false, "txt_spells", "ui/spell_big.png", "bot_bar/btnSpell"},
    {feature_shop, "ShowTutGetShop", false, "txt_shop", "ui/cart_big.png", "bot_bar/btnShop"},
    {feature_forging, "ShowTutGetForge", false, "txt_forge", "map/blacksmith.png", "bot_bar/btnForg"},
    {feature_wheel, "ShowTutGetWheel", false, "txt_lucky_wheel", "map/wheel.png", "wheel"},
    {feature_pvp, "ShowTutGetArena", false, "txt_arena", "map/arena.png", "pvp/node_arena"},
    {feature_raid, "UNLOCK_RAID", true, "txt_expeditions", "map/airship.png", "air_ship"},
    {feature_endless_mode, "UNLOCK_ENDLESS_MODE", true, "txt_endless", "map/tower.png",
     "location_endless/location_0"},
    {feature_challenge, "UNLOCK_CHALLENGE", false, "txt_challenges", "ui/skull_big.png",
     "bot_bar/btnChallenge"},
    {feature_castle, "UNLOCK_CASTLE", false, "txt_castle", "game_play/castle/player.png",
     "bot_bar/btnCastle"},
    {feature_barrack, "ShowTutBarrack", false, "txt_training", "map/training.png", "training"},
};

static bool isDue(const NewFeature& row) {
    bool isSet = cDataBase::getTable(db_misc)->getInt(row.flag) != 0;
    return row.isAsked ? isSet
                       : !isSet && cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(row.feature, true);
}

// A spell that the campaign has brought, or false.
static bool presentSpell() {
    auto* spells = cSingleton<cUserItem>::GetInstance();
    for (const cUserSkill& spell : spells->getListSkill()) {
        cUnitContent content("item", spell.id, 1);
        if (!spells->isNewItem(spell.id) || !content.isNew()) continue;
        content.setNew();
        cDialog::createDialog<cDialogNewUnit>()->showNewContent(content);
        return true;
    }
    return false;
}

bool sLobby::checkShowNewFeature() {
    if (cDialogArmyLevelUp::openNext()) return true;
    bool isAny = false;
    for (const NewFeature& row : kNewFeatures) {
        if (!isDue(row)) continue;
        isAny = true;
        cDataBase::getTable(db_misc)->setInt(row.flag, !row.isAsked);
        auto* dialog = cDialog::createDialog<cDialogUnlockMode>();
        dialog->setMode(row.name, row.picture);
        dialog->_callBackContinue = [&row] {
            if (auto* lobby = getInstance()) lobby->pointAt(row.place);
        };
    }
    return isAny || presentSpell();
}

// All but the place grows dark for a while.
static void lightUp(Node* ui, Node* place, Vec2 middle, float after) {
    constexpr float kStay = 3, kLight = 100;
    auto* dark = ShadowLayer::create();
    dark->setVisible(false);
    ui->addChild(dark, 10001);
    dark->run(act::sequence({act::delay(after), act::call([=] {
                                 dark->setLight(place->toWorldFromAnchor(middle), kLight);
                                 cGameUtils::runActionHighLight(place, 1, false, 1.2f);
                                 auto* flash = cSingleton<cResourcesEx>::GetInstance()->createWithURL(
                                     "nodes/light_effect.csb");
                                 flash->setPosition(middle);
                                 place->addChild(flash->owner(), -1);
                                 flash->setAutoRemoved(0);
                             }),
                             act::delay(kStay), act::removeSelf()}));
}

void sLobby::pointAt(const std::string& path) {
    if (path.starts_with("bot_bar/")) {
        if (Node* tab = getUI()->find(path)) lightUp(getUI(), tab, {}, 0);
        return;
    }
    constexpr float kWay = 0.5f;  // the map moves there
    auto* map = getUI()->find<ScrollView>("scroll_location");
    Node* place = map ? map->find("location_0/" + path) : nullptr;
    if (!place) return;
    float width = map->size().width, room = map->innerSize().width - width;
    float x = map->child("location_0")->toNode(place->worldPosition()).x;
    if (room > 0)
        map->scrollToPercentHorizontal(std::clamp((x - width / 2) / room, 0.f, 1.f) * 100, kWay, false);
    constexpr Vec2 kMiddle{0, 70};  // of a building
    lightUp(getUI(), place, kMiddle, kWay);
}

#include "game/screens/boosts/boost_button.h"

#include "engine/widgets/widget.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/boosts/item_boost.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/screens.h"
#include "game/ui/layout_parts.h"

void cBoostButton::onAdd() {
    owner()->setVisible(cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_boost));
    if (auto* touch = owner()->find<Widget>("touch"))
        touch->onClick([] {
            cSound::playClick();
            Screens::open("boosts");
        });
    load();
    addDBListener(db_item_boost, [this] { load(); });
}

void cBoostButton::load() {
    Node* running = owner()->find("running");
    if (!running) return;
    auto& places = running->children();
    size_t used = 0;
    for (const ulo::Json& row : cDataJson::getJson(json_boost_item)) {
        std::string id(row.getKeyName());
        int seconds = cBoostSystem::getBoostTimeLeft(id);
        if (seconds <= 0 || used == places.size()) continue;
        Node* place = places[used++];
        setPartPicture(place, "icon", cItemBoost(id).getIcon());
        setPartText(place, "lblTitle", cUtils::FormatTime(seconds));
    }
    for (size_t i = 0; i < places.size(); ++i) places[i]->setVisible(i < used);
}

#include "game/screens/raid/raid_ui_info.h"

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_json.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

void cRaidUIInfo::onAdd() {
    owner()->addComponent(_action = cNodeAction::create("nodes/air_ship_info.csb"));
    owner()->setVisible(false);
    auto close = [this] {
        cSound::playClick();
        hide();
    };
    if (auto* ground = owner()->find<Widget>("bg_close")) ground->onClick(close);
    owner()->onBackKey([close] {
        close();
        return true;
    });
    loadListInfo();
}

void cRaidUIInfo::loadListInfo() {
    auto* list = owner()->find<ScrollView>("root/list_info");
    if (!list) return;
    for (int level = 1; level <= cDataJson::getJson(json_raid).at("air_ship").size(); ++level) {
        Node* row = layouts().createOnlyNodeWithURL("nodes/air_ship/air_ship_info.csb");
        list->addChild(row);
        setPartText(row, "root/bg_level/lblLevel", std::to_string(level));
        if (auto* words = row->find<Text>("root/lblContent"))
            words->setMarkedText(cText::getText(text_main, format("air_ship_level_%d", level)));
    }
    cGameUtils::rearrangeScrollviewHVCenter(list, 1, {});
}

void cRaidUIInfo::show() {
    if (_action->isPlaying()) return;
    owner()->setVisible(true);
    _action->playActionNoLoop("show");
}

void cRaidUIInfo::hide() {
    if (_action->isPlaying()) return;
    _action->playActionNoLoop("hide", [this] { owner()->setVisible(false); });
}

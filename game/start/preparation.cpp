#include "game/start/preparation.h"

#include <algorithm>

#include "engine/draw/picture.h"
#include "engine/layout/layout.h"
#include "game/battle/waves/map_loader.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/ground.h"
#include "game/rules/campaign/stage.h"

Preparation* Preparation::forSplash() {
    auto* splash = make<Preparation>();
    splash->_layouts = {"scenes/splash_screen.csb"};
    return splash;
}

Preparation* Preparation::forLobby() {
    auto* lobby = make<Preparation>();
    lobby->_layouts = {"scenes/lobby.csb",
                       "nodes/top_bar.csb",
                       "nodes/user_level.csb",
                       "scenes/lobby/progress_gift.csb",
                       "scenes/lobby/arrow_castle.csb",
                       "armies/zombie_walker.csb",
                       "armies/zombie_digger.csb",
                       "armies/zombie_gold.csb"};
    for (auto* wall : {"backdrops/paws.png", "backdrops/logo.png"}) lobby->addPicture(wall);  // of most pages
    return lobby;
}

Preparation* Preparation::forBattle(const cStage& stage) {
    auto* battle = make<Preparation>();
    battle->_layouts = {"scenes/game_play_test.csb", "game_play/castle/castle.csb",
                        "game_play/castle/castle_red.csb", "armies/army_template.csb"};
    battle->addPicture(groundOf(stage));
    for (auto& heroClass : HERO_CLASSES) battle->addUnit(armies().getArmyUsing(heroClass));
    int loops = 0;
    if (stage.getModeGame() == cStage::CAMPAIGN)
        for (auto& group : cMapLoader::getMapDataClassic(stage.getLocation(), stage.getLevel(), loops))
            for (auto& enemy : group.at("wave_list")) battle->addUnit(enemy.toString("enemy_id"));
    return battle;
}

void Preparation::addUnit(const std::string& id) {
    auto* army = armies().getArmy(id);
    if (!army) return;
    std::string figure = army->getRenderData().character->toString("anim_file");
    if (figure.empty() || std::ranges::find(_layouts, figure) != _layouts.end()) return;
    _layouts.push_back(figure);
    if (!army->getIsOrc()) addPicture(army->getIconPromote(1, ""));
}

void Preparation::addPicture(const std::string& name) {
    Texture* texture = Pictures::get(name)->texture;
    if (texture && std::find(_textures.begin(), _textures.end(), texture) == _textures.end())
        _textures.push_back(texture);
}

void Preparation::addPicturesBelow(const Node& node) {
    if (!node.isVisible()) return;
    if (!node.picture().empty()) addPicture(node.picture());
    for (auto& child : node.children()) addPicturesBelow(*child);
}

void Preparation::update(float) {
    constexpr int kAtOnce = 2;  // more would take long for one frame
    if (!_layouts.empty()) {
        addPicturesBelow(*Ref<Node>(Layout::load(_layouts.front())));
        _layouts.erase(_layouts.begin());
    }
    int waiting = 0;
    for (auto& texture : _textures)  // also those that are there: else they would leave again
        if (!texture->prepare() && ++waiting == kAtOnce) return;
}

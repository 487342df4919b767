#include "game/battle/cheats/dialog_cheat.h"

#include <algorithm>
#include <array>

#include "engine/base/log.h"
#include "engine/widgets/check_box.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text_field.h"
#include "game/battle/behaviours/simple_moves.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/units/bar_blood.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/enemy_endless_spawn.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/spells/item_ig.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

static constexpr const char* kLastArmy = "cheat_last_army";
static constexpr const char *kStar = "root/num_star/txtField", *kWave = "root/num_wave/txtField";
constexpr std::array kLists{std::pair{"root/list_army", "Team"}, std::pair{"root/list_enemy", "Enemy"},
                            std::pair{"root/list_spell", "Spell"}};

static cEnemySpawn& spawner() {
    return *battle().getMapLoader().getEnemySpawn();
}

void cDialogCheat::show() {
    if (!cGameView::_gameViewInstance) return logInfo("cheats are for battles");
    if (!_instance) addToScene(_instance = make<cDialogCheat>());
    _instance->setVisible(true);
}

bool cDialogCheat::init() {
    cDialog::init("dialogs/dialog_cheat.csb");
    wireSwitches();
    setNumStar(1);
    showPart(getUI(), "root/num_wave", dynamic_cast<cEnemyEndlessSpawn*>(&spawner()));
    addPurrList(kLists[ARMIES].first, armies()._listArmy);
    addPurrList(kLists[ENEMIES].first, armies()._listEnemy);
    addSpellList();
    showList(ARMIES);
    loadLastArmy();
    return true;
}

void cDialogCheat::onEnter() {
    setUpdating(true);
    auto* field = make<TouchListener>();
    field->began = [](const Touch&) { return true; };
    field->ended = [this](const Touch& touch) { placeUnit(battle().convertToGameSpace(touch.now)); };
    addTouchListener(field);
}

void cDialogCheat::update(float dt) {
    cDialog::update(dt);
    if (!cGameView::_gameViewInstance) return;  // it has just ended
    readNumbers();
    auto* health = getUI()->find<CheckBox>("root/cbHealth");
    for (int team : {0, 1})  // also for who has come meanwhile
        for (auto& unit : battle().getTeam(team).getListHero())
            if (cBarBlood* bar = unit->getBarBlood(); bar && health)
                bar->setVisibleHealthText(health->isSelected());
}

// --- Switches and numbers

void cDialogCheat::wireSwitches() {
    auto wire = [this](const char* path, bool isOn, std::function<void(bool)> change) {
        auto* box = getUI()->find<CheckBox>(path);
        if (!box) return;
        box->setSelected(isOn);
        box->onChange(std::move(change));
    };
    wire("root/cbDebugTeam", false, [](bool on) { battle().getHeroFactory().setDebugRange(0, on); });
    wire("root/cbDebugEnemy", false, [](bool on) { battle().getHeroFactory().setDebugRange(1, on); });
    wire("root/cbRemoveSpawn", spawner()._isStopSpawn, [](bool on) { spawner()._isStopSpawn = on; });
    onPressAlways("root/btnType", [this] { showList((_listType + 1) % LISTS); });
    onPressAlways("btnBack", [this] { setVisible(false); });
    onPressAlways("btnReset", [] {
        for (int team : {0, 1}) battle().getHeroFactory().killAll(team);
    });
}

// Once the keyboard has gone.
void cDialogCheat::readNumbers() {
    auto *star = getUI()->find<TextField>(kStar), *wave = getUI()->find<TextField>(kWave);
    if (!star || !wave) return;
    bool wasTyping = std::exchange(_isTyping, star->isEditing() || wave->isEditing());
    if (!wasTyping || _isTyping) return;
    setNumStar(cUtils::toNumber(star->value()));
    auto* endless = dynamic_cast<cEnemyEndlessSpawn*>(&spawner());
    if (!endless || wave->value().empty()) return;
    endless->_curRound = std::max(cUtils::toNumber(wave->value()), 1) - 1;
    endless->addGroupWave();
    wave->setValue("");
}

void cDialogCheat::setNumStar(int star) {
    _numStar = std::clamp(star, 1, int(colours::kStars.size()));
    auto* field = getUI()->find<TextField>(kStar);
    if (!field) return;
    field->setValue(std::to_string(_numStar));
    field->setTextColor(colours::kStars[size_t(_numStar - 1)]);
}

// --- Lists

static Node* addEntry(ScrollView* list, const char* layout) {
    Node* entry = layouts().createNodeWithURL(layout);
    entry->setScale(0.8f);
    entry->setSize({80, 64});
    list->addChild(entry);
    return entry;
}

void cDialogCheat::addPurrList(const char* path, const std::vector<std::string>& units) {
    auto* list = getUI()->find<ScrollView>(path);
    if (!list) return;
    for (const std::string& id : units) drawUnit(addEntry(list, "nodes/cards/army_item.csb"), id);
    cGameUtils::rearrangeScrollviewHVCenter(list, 1, {});
}

void cDialogCheat::addSpellList() {
    auto* list = getUI()->find<ScrollView>(kLists[SPELLS].first);
    if (!list) return;
    for (const ulo::Json& item : cDataJson::getJson(json_items)) {
        std::string id(item.getKeyName());
        Node* entry = addEntry(list, "nodes/cards/cheat_skill.csb");
        setPartPicture(entry, "root/sprItem", cItemIG(id).getIconUrl());
        if (auto* ground = entry->find<Widget>("root/bg"))
            ground->onClick([id] {
                cSound::playClick();
                cCardLevel card;
                card.setSpellCard(id);
                battle().getHeroBarList()->getCardOnHand(0)->setCard(card);
            });
    }
    cGameUtils::rearrangeScrollviewHVCenter(list, 1, {});
}

void cDialogCheat::showList(int type) {
    _listType = type;
    _selectedEntry = nullptr;
    for (size_t i = 0; i < kLists.size(); ++i) showPart(getUI(), kLists[i].first, int(i) == type);
    setPartText(getUI(), "root/btnType/lblTitle", kLists[size_t(type)].second);
}

// --- Units

void cDialogCheat::drawUnit(Node* entry, const std::string& id) {
    const cArmyData* unit = armies().getArmy(id);
    Node* marker = entry->find("root/marker");
    if (!unit || !marker) return;
    marker->removeAllChildren();
    marker->addChild(unit->getAnim(1));
    if (auto* ground = entry->find<Widget>("root/bg"))
        ground->onClick([this, entry, id] {
            cSound::playClick();
            select(entry, entry == _selectedEntry ? "" : id);
        });
}

void cDialogCheat::select(Node* entry, const std::string& id) {
    if (_selectedEntry) showPart(_selectedEntry, "root/bg_sel", false);
    _selectedEntry = id.empty() ? nullptr : entry;
    _selectedId = id;
    if (_selectedEntry) showPart(entry, "root/bg_sel");
}

void cDialogCheat::loadLastArmy() {
    std::string id = cDataBase::getTable(db_misc)->getString(kLastArmy);
    if (Node* entry = getUI()->find("root/last_select")) drawUnit(entry, id.empty() ? "Swordsman" : id);
}

void cDialogCheat::placeUnit(Vec2 point) {
    if (_selectedId.empty()) return;
    bool isEnemy = armies().getEnemy(_selectedId);
    auto* isPlayers = getUI()->find<CheckBox>("root/cbTeam");
    cHeroInfo info(_selectedId, isEnemy || !isPlayers || !isPlayers->isSelected(), _numStar);
    if (!isEnemy) info.variant = armies().getArmy(_selectedId)->getRandomVariant();
    cHeroFactory& factory = battle().getHeroFactory();
    cHero* unit = isEnemy ? factory.addHero(info) : factory.addHeroTeam(info);
    unit->fadeTo();
    unit->setPosHero(point);
    if (auto* walk = dynamic_cast<cBehaviorMoveToAppear*>(unit->getCurState())) walk->moveTo(point);

    cDataBase::getTable(db_misc)->updateString(kLastArmy, _selectedId);
    select(nullptr, "");
    loadLastArmy();
}

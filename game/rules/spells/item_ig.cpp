#include "game/rules/spells/item_ig.h"

#include <algorithm>
#include <cmath>

#include "engine/base/text.h"
#include "game/battle/behaviours/simple_moves.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/card_generate.h"
#include "game/battle/field/hero_factory.h"
#include "game/battle/game_view.h"
#include "game/battle/units/hero.h"
#include "game/battle/waves/enemy_spawn.h"
#include "game/battle/waves/map_loader.h"
#include "game/core/data_json.h"
#include "game/core/expo_value.h"
#include "game/core/random.h"
#include "game/core/text.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/spells/user_item.h"
#include "game/ui/game_utils.h"
#include "game/ui/resources_ex.h"

static constexpr int kHighest = 20;

cItemIG::cItemIG(std::string id)
    : _itemId(std::move(id)), _itemData(cDataJson::getJson(json_items).at(_itemId)) {}

std::string cItemIG::getIconPromotion() const {
    return format("icons/promotion/%s.png", _itemId);
}

bool cItemIG::isImmediateSkill() const {
    return _itemId == "item_frozen_all" || _itemId == "item_mana";
}

int cItemIG::getCurLevel() const {
    return std::min(cSingleton<cUserItem>::GetInstance()->getLevelItem(_itemId), kHighest);
}

int cItemIG::getManaPrice(int level) const {
    if (!isValid()) return 0;
    return int(cExpoValue(_itemData.toString("mana")).getValue(std::min(level, kHighest)));
}

std::string cItemIG::getName() const {
    return cText::getText(text_item, format("txt_name_%s", _itemId));
}

std::string cItemIG::getDesc() const {
    return cGameUtils::getDescItem(_itemId);
}

// --- Its next level

cUnitContent cItemIG::getCurPrice() const {
    if (!isValid()) return cUnitContent::NONE;
    float price = std::ceil(cExpoValue(_itemData.toString("price")).getValue(getCurLevel()));
    float step = std::max(_itemData.toFloat("price_round", 1), 1.f);
    return {"money", _itemData.toString("price_type", "gold"), int(step * std::ceil(price / step))};
}

cUnitContent cItemIG::getCurPriceMaterial() const {
    if (getCurLevel() >= kHighest) return cUnitContent::NONE;
    return cUnitContent(_itemData.at("material_require").at(size_t(getCurLevel())).toString());
}

bool cItemIG::upgradeSkill(bool isFree) const {
    if (!isFree && !getCurPrice().buyCost(1)) {
        cGameUtils::showRefusal(cText::getText(text_main, "txt_not_enough_gold"));
        return false;
    }
    getCurPriceMaterial().buyCost(1);
    cSingleton<cUserItem>::GetInstance()->upLevel(_itemId);
    return true;
}

int cItemIG::getStageRequire() const {
    constexpr int kNever = 999999;
    return isValid() ? _itemData.toInt("stage_unlock") : kNever;
}

bool cItemIG::isStageAcquire() const {
    return cSingleton<cLocationMap>::GetInstance()->getCurStage(1) >= getStageRequire();
}

// --- Casting

void cItemIG::usingItem(Vec2 point) const {
    if (_itemId == cCardGenerate::RANDOM_SPELL)
        return usingSpellRandom(point, cCardGenerate::getTypeRandomSpell());
    int level = cSingleton<cUserItem>::GetInstance()->getLevelItem(_itemId);
    cGameView::_gameViewInstance->dropSpell(_itemId, level, point, 0);
}

static void appear(cHero* unit) {
    unit->fadeTo();
    unit->addEffectLight();
}

static void addEnemy(const cHeroInfo& info, Vec2 point) {
    cHero* enemy = cGameView::_gameViewInstance->getHeroFactory().addHero(info);
    if (!enemy) return;
    appear(enemy);
    enemy->setSubState(cHero::SUB_APPEARING, false);
    if (auto* walk = dynamic_cast<cBehaviorMoveToAppear*>(enemy->getCurState())) walk->moveTo(point);
    enemy->setPosHero(point);
}

static void addFriend(Vec2 point) {
    cGameView& view = *cGameView::_gameViewInstance;
    std::string army = cCardGenerate::drawArmyId();
    if (army.empty()) return;
    cCardLevel card;
    card.setHeroCard(army, Random::between(2, 3));
    cHero* unit = view.dropArmy(card, point, 0);
    if (!unit) return;
    appear(unit);
    if (cArmyLimit* limit = view.getArmyLimit()) limit->increaseArmy();
}

void cItemIG::usingSpellRandom(Vec2 point, int outcome) {
    constexpr int kScatter = 30, kStronger = 5;
    if (outcome == cCardGenerate::TO_ARMY) return addFriend(point);
    if (outcome == cCardGenerate::TO_GOLD) {
        int x = Random::between(-kScatter, kScatter), y = Random::between(-kScatter, kScatter);
        cHeroInfo gold("ZombieGold", 1);
        gold.level = 1;
        return addEnemy(gold, point + Vec2{float(x), float(y)});
    }
    cSpawnInfo drawn = cGameView::_gameViewInstance->getMapLoader().getEnemySpawn()->getRandomEnemy();
    cHeroInfo enemy(drawn.getEnemyID(), 1);
    enemy.level = drawn.getLevelEnemy() + kStronger;
    addEnemy(enemy, point);
}

Node* cItemIG::addAreaMarker() {
    constexpr int kOverGround = 999;
    auto* marker = cSingleton<cResourcesEx>::GetInstance()->createWithURL("item/item_AOE.csb");
    marker->setScale(0.5f);
    marker->setVisible(false);
    marker->playActionLoop("idle");
    cGameView::_gameViewInstance->addToForegroundView(marker->owner(), kOverGround);
    return marker->owner();
}

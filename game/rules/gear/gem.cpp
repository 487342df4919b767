#include "game/rules/gear/gem.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/node.h"
#include "game/core/data_csv.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/gear/user_gem.h"
#include "game/rules/goods/unit_content.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/messages.h"

static const cSheetData kNoRow;

void cGem::setGemId(const std::string& id) {
    _gemId = id;
    _row = cDataCSV::getSheet(sheet_gems).find(id);
    _isValid = _row;
    if (!_row) _row = &kNoRow;
}

std::string cGem::getGemName() const {
    return cText::getText(text_gems, _gemId);
}

// The text has a place for each effect: "@percent@".
std::string cGem::getGemDesc() const {
    std::string type = _row->toString("type");
    std::string text = cText::getText(text_gems, "desc_" + type);
    for (const ulo::Json& effect : _row->getJson("attr")) {
        std::string attr(effect.getKeyName());
        bool isArmor = type == "armor_reduce" && attr == type;  // shown ten times as high, as all armour
        text =
            cUtils::replaceString(text, "@" + attr + "@", numberText(effect.toFloat() * (isArmor ? 10 : 1)));
    }
    return text;
}

std::string cGem::getGemIconUrl() const {
    return _row->toString("icon");
}

int cGem::getRarity() const {
    return _row->toInt("rarity", 0);
}

int cGem::getLevelGem() const {
    return _row->toInt("level", 1);
}

int cGem::getNumCurGem() const {
    return cUserGem::getNumGem(_gemId);
}

void cGem::drawGem(Node* node, const std::string& icon, int frame) {
    frame = std::clamp(frame, 0, 4);
    if (auto* gem = node->find("gem")) gem->setPicture(icon);
    if (auto* border = node->find("boder")) border->setPicture(format("icons/gems/boder_%d.png", frame));
    if (auto* glow = node->find("effect")) glow->setVisible(frame >= 3);
    if (auto* sparks = node->find("particle_5")) sparks->setVisible(frame == 4);
}

// --- Merging

cGem cGem::getGemRequire() const {
    return cGem(_row->toString("id_require"));
}

cUnitContent cGem::getPriceContent() const {
    return cUnitContent(_row->toString("evovle_requirement"));
}

std::string cGem::getGemEvovleId() const {
    return _row->toString("gem_evolve");
}

int cGem::getGemEvovleRatio() const {
    return _row->toInt("gem_evolve_ratio", 100);
}

// Tells what is missing.
bool cGem::hasCost(int count) const {
    if (!_isValid || count < 1) return false;
    cUnitContent price = getPriceContent();
    if (!price.isCanBuy(count)) {
        price.showNotMoney();
        return false;
    }
    cGem material = getGemRequire();
    if (material.getIsValid() && material.getNumCurGem() >= int64_t(count) * getGemNeedEvovle()) return true;
    cGameUtils::showRefusal(cText::getText(text_main, "txt_not_enough_material"));
    return false;
}

bool cGem::evovleGem(int count) const {
    if (!hasCost(count)) return false;
    cUnitContent price = getPriceContent();
    price.buyCost(count);
    cUserGem::removeGem(getGemRequire()._gemId, int64_t(count) * getGemNeedEvovle());
    cUserGem::addGem(_gemId, count);
    qmxSDKv2::logEvent("spend_virtual_currency",
                       format("item_name;evovle_gem;virtual_currency_name;%s", price.getTypeName()));
    qmxSDKv2::logEvent("merge_rune", "success;" + _gemId);
    return true;
}

bool cGem::isCanBuy() const {
    return cGem(getGemEvovleId()).hasCost(1);
}

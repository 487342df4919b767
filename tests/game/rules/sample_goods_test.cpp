#include "engine/base/text.h"
#include "engine/draw/picture.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/spells/user_item.h"
#include "tests/game/game_run.h"

// What the game comes with, as tools/pack has left it.
class SampleGoods : public GameRun {
protected:
    SampleGoods() { reachLobby(); }
    static void expectPicture(const std::string& path) { EXPECT_TRUE(Pictures::exists(path)) << path; }
};

TEST_F(SampleGoods, CanBeMadeFromOneAnother) {
    auto* bag = cSingleton<cListEquipment>::GetInstance();
    for (int kind = equip_weapon; kind <= equip_scroll; ++kind) {
        for (const cEquipment& piece : bag->getListEquip(kind)) {
            std::string name = piece.getName();
            SCOPED_TRACE(format("%d: %s", kind, name));
            EXPECT_NE(name, "");
            EXPECT_EQ(piece.getDesc(0).find('@'), std::string::npos) << piece.getDesc(0);
            for (auto& picture : {piece.getIconUrl(), piece.getBgUrl(), piece.getBorderUrl()})
                expectPicture(picture);
            if (piece.getIdRequirement().empty()) continue;
            cEquipment material = piece.getEquipmentMaterial();
            EXPECT_LE(material.getRarity(), piece.getRarity());
            EXPECT_LT(material.getStar(), piece.getStar());
            EXPECT_GT(piece.getGoldRequire(), material.getGoldRequire());
        }
    }
}

TEST_F(SampleGoods, CarryThePlayerThroughAllLevels) {
    const ulo::Json& levels = cDataJson::getJson(json_user_level);
    EXPECT_EQ(levels.at("rewards").size(), levels.toInt("level_max") + 1) << "the first speaks of no level";
    const cSheet& gifts = cDataCSV::getSheet(sheet_level_reward);
    EXPECT_EQ(gifts.size(), levels.toInt("level_max"));
    for (int level = 0; level < gifts.size(); ++level) {
        for (const char* column : {"gifts", "bp_gifts"})
            EXPECT_EQ(cListUnitContent(gifts.getRow(level)->toString(column))._list.size(), 1u) << level;
    }
    const ulo::Json& castle = cDataJson::getJson(json_castle);
    EXPECT_EQ(castle.at("exp_acquire").size(), castle.at("materials_need").size());
    EXPECT_GT(castle.at("materials_need").size() + 1, castle.at("level_castle_require").at(2).toInt());
}

TEST_F(SampleGoods, AreAnnouncedOnTheTrackOfStages) {
    Pictures::loadSheet("icons/promotion/promotions.plist");
    for (const cFeature& feature : cSingleton<cUnlockFeature>::GetInstance()->getListFeature()) {
        expectPicture(feature.icon);
        const cArmyData* cat = armies().getArmy(feature.name);
        EXPECT_EQ(feature.stateUnlock, cat ? cat->getUnlockCondition()._amount : feature.stateUnlock);
    }
    for (const cUserSkill& item : cSingleton<cUserItem>::GetInstance()->getListSkill()) {
        expectPicture(item.icon);
        EXPECT_STRNE(cText::getText(text_item, "txt_name_" + item.id), "") << item.id;
    }
}

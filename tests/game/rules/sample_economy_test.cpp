#include <set>

#include "engine/base/text.h"
#include "engine/draw/picture.h"
#include "engine/services/files.h"
#include "game/core/data_base.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/gifts/wheel_data.h"
#include "game/rules/goods/chest.h"
#include "game/rules/goods/chest_system.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/shop_pack.h"
#include "game/rules/spare/check_valid_gift.h"
#include "game/services/iap_utils.h"
#include "tests/game/game_run.h"

// What the game comes with, as tools/pack has left it.
class SampleEconomy : public GameRun {
protected:
    SampleEconomy() { reachLobby(); }

    static void expectGood(const std::string& text) {
        cUnitContent good(text);
        if (good.isIAP()) {
            EXPECT_NE(IAP_Utils::GetPackageSKU(good.getValue()), "") << text;
        } else if (good.getType() != content_location && good.getType() != content_level) {
            bool isNamed = good.getType() != content_random;
            EXPECT_TRUE(!isNamed || !good.getName().empty()) << text;
            EXPECT_TRUE(Pictures::exists(good.getIconUrl())) << text << " " << good.getIconUrl();
        }
    }
    // Every text of the table that reads as goods or a price.
    static int expectGoods(const ulo::Json& table) {
        int count = 0;
        for (const ulo::Json& member : table) count += expectGoods(member);
        for (const std::string& text : cUtils::split(table.isString() ? table.toString() : "", "|")) {
            if (cUtils::cut(text, ":").size() != 3) continue;
            ++count;
            expectGood(text);
        }
        return count;
    }
};

TEST_F(SampleEconomy, BringsGearWithTheFirstVictoryForTheLessonThatFollows) {
    for (const std::string& gift : cUtils::split(cDataCSV::getStageGifts(1)->toString("gift_win"), "|"))
        EXPECT_TRUE(cUnitContent(gift).isUnitEquip()) << gift;
}

TEST_F(SampleEconomy, NamesOnlyGoodsThatThereAre) {
    for (int table :
         {json_shop, json_chest, json_chest_army, json_black_market, json_special_offer, json_gift_group,
          json_gift_stage, json_daily_reward, json_quests, json_archievement, json_raid})
        EXPECT_GT(expectGoods(cDataJson::getJson(table)), 0) << table;
    EXPECT_GT(expectGoods(cDataJson::getJson(json_game_init).at("special_offer_lobby")), 0);
    for (auto [sheet, type, id] :
         {std::tuple{sheet_wheel_gifts, "type", "id_gift"}, {sheet_chest_rarity, "type", "content"}}) {
        for (int i = 0; i < cDataCSV::getSheet(sheet).size(); ++i) {
            const cSheetData& row = *cDataCSV::getSheet(sheet).getRow(i);
            expectGood(row.toString(type) + ":" + row.toString(id) + ":1");
        }
    }
    for (int sheet : {sheet_event_season, sheet_daily_gift})
        for (int i = 0; i < cDataCSV::getSheet(sheet).size(); ++i)
            for (const char* column : {"gift", "gifts", "material_0", "material_1", "material_2"})
                if (auto& text = cDataCSV::getSheet(sheet).getRow(i)->toString(column); !text.empty())
                    expectGood(text);
    for (const ulo::Json& chest : cDataJson::getJson(json_chest))
        EXPECT_NE(cChest(std::string(chest.getKeyName())).getName(), "") << chest.getKeyName();
    for (int i = 0; i < cDataJson::getJson(json_chest_army).size(); ++i) {
        EXPECT_NE(cChestArmy(i).getName(), "") << i;
        EXPECT_TRUE(Files::get().exists(cChestArmy(i).getUrlAnim())) << i;
    }

    cCheckValidGift check;
    bool isDone = false;
    check._callBackDone = [&] { isDone = true; };
    check.startCheck();
    EXPECT_TRUE(isDone);
    EXPECT_TRUE(check.getBroken().empty());
}

TEST_F(SampleEconomy, HasAPictureForGiftsThatAreYetToBeDrawn) {
    for (const ulo::Json& group : cDataJson::getJson(json_gift_group))
        for (const ulo::Json& gift : group.at("list"))
            EXPECT_NE(cUnitContent(gift.toString()).getIconUrl(), group.toString("icon"));
}

TEST_F(SampleEconomy, BringsEveryRewardOutOfSomeChest) {
    for (auto& [id, army] : armies()._mapArmy) army->unlockArmy();
    std::set<std::string> brought;
    for (int i = 0; i < 20'000; ++i) {
        const ulo::Json& chest = cDataJson::getJson(json_chest).at("victory_chest");
        for (auto& reward : cSingleton<cChestSystem>::GetInstance()->getListUnitContentChest(chest, false))
            brought.insert(std::string(reward.getTypeName()) + reward.getId());
    }
    const cSheet& rewards = cDataCSV::getSheet(sheet_chest_rarity);
    for (int i = 0; i < rewards.size(); ++i) {
        const cSheetData& reward = *rewards.getRow(i);
        EXPECT_TRUE(brought.contains(reward.toString("type") + reward.toString("content"))) << i;
    }
}

// Some would else come only from one slot of the shop, which has ten of each until it is sold out.
TEST_F(SampleEconomy, GivesEveryKindOfGem) {
    std::set<std::string> given;
    for (int i = 0; i < 2000; ++i) given.insert(cGiftGroupRandom("gem").getGift(1)->getId());
    const cSheet& gems = cDataCSV::getSheet(sheet_gems);
    for (int i = 0; i < gems.size(); ++i) {
        const cSheetData& gem = *gems.getRow(i);
        bool isFirst = gem.toInt("level", 1) == 1;
        EXPECT_TRUE(!isFirst || given.contains(gem.toString("id"))) << gem.toString("id");
    }
}

TEST_F(SampleEconomy, FillsTheWheelEachDay) {
    for (int day = 0; day < 7; ++day) {
        Clock::setUnixTime(1'800'000'000 + day * 86400);
        cSingleton<cWheelData>::GetInstance()->rollFree();
        EXPECT_EQ(cSingleton<cWheelData>::GetInstance()->getListGifts().size(), 10u) << day;
    }
}

TEST_F(SampleEconomy, SellsGoldForLessInBiggerPacks) {
    int packs = cDataJson::getJson(json_shop).at("gold").size();
    for (int level : {1, 20, 60}) {
        cDataBase::getTable(db_user)->setInt("user_level", level - 1);
        float best = 0;
        for (int pack = 1; pack < packs; ++pack) {  // the first is free
            cSale sale = cShopPack("gold", pack).getSale();
            float forADiamond = float(sale.goods._list[0]._amount) / float(sale.price._amount);
            EXPECT_GT(forADiamond, best) << "pack " << pack << " at level " << level;
            best = forADiamond;
        }
    }
}

TEST_F(SampleEconomy, PaysMoreForAJackpotThanForTheGoldBesideIt) {
    const cSheet& gifts = cDataCSV::getSheet(sheet_wheel_gifts);
    for (auto [stage, level] : {std::pair{20, 5}, {40, 8}, {80, 14}}) {  // of a slow player who comes there
        cDataBase::getTable(db_user)->setInt("user_level", level - 1);
        for (int i = 0; i < gifts.size(); ++i) {
            const cSheetData& gift = *gifts.getRow(i);
            if (gift.toString("id_gift") != "gold" || gift.toInt("stage_unlock", 0) > stage) continue;
            EXPECT_GT(cSingleton<cWheelData>::GetInstance()->goldJackAcquire(1), gift.toInt("number", 0))
                << stage;
        }
    }
}

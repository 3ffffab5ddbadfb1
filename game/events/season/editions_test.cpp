// The editions' tables are texts in good part, which loading doesn't look into.
#include <algorithm>
#include <set>

#include "engine/language/language.h"
#include "game/app/test_app.h"
#include "game/data/tables/products.h"
#include "game/events/season/config_drop_resources_event.h"
#include "game/events/season/data_event_generality.h"
#include "game/events/season/drop_item_event.h"
#include "game/events/season/event_quests.h"

namespace ZD {
namespace {

// Walks both tables through the same parsing that the game uses, so a mistyped text fails here and
// not in front of a player.
TEST(Editions, EveryTextInThemMeansSomething) {
  TestApp app;
  app.GoHome();
  for (const DataEventGenerality* edition : {&*Tables::dataEvent_1, &*Tables::dataEvent_2}) {
    SCOPED_TRACE(edition->NameEvent);
    const auto expectRewards = [](const std::vector<std::string>& texts) {
      // A blank text is allowed, as an unused cost is; any other must name a reward.
      for (const std::string& text : texts) EXPECT_TRUE(text.empty() || RewardOfText(text)) << text;
    };
    std::set<int> indexes;
    for (const DatExchangeReward& row : edition->dataExchangeRewards) {
      expectRewards({row.rewardsExchange, row.itemRequire_1, row.itemRequire_2, row.itemRequire_3, row.itemRequire_4});
      // A lookup by index finds only the first of two equal rows, so the second could never be
      // exchanged.
      EXPECT_TRUE(indexes.insert(row.index).second) << row.DebugToString();
    }
    for (const auto& [id, pack] : edition->Packs()) {
      expectRewards(pack.itemRewards);
      EXPECT_GT(pack.GetMaxCountBuy(), 0);
      // Only packs sold for money need a known product; the others pass on the first half.
      EXPECT_TRUE(!pack.IsIAP() || Tables::dataInappProducts->Find(pack.ProductID())) << id;
    }
    for (const auto& day : edition->rewardsLogin) expectRewards(day.rewards);
    for (const auto& chest : edition->lstQuestBossKill) expectRewards(chest.rewards);
    for (const auto& quest : edition->dataQuest) EXPECT_GT(BaseQuestEventType::GetBaseQuest(quest)->quantityRequire, 0);
    EXPECT_EQ(edition->dropCampaign.size(), 10u);
    for (const std::string& text : edition->dropCampaign) {
      const auto [level, parcels, letters] = DataDropCampaignEventGenerality::GetData(1, text);
      EXPECT_TRUE(parcels.minQuantity <= parcels.maxQuantity && letters.minQuantity <= letters.maxQuantity) << text;
    }
    const ItemConfigData& looks = edition->itemConfig;  // a missing text complains
    engine::Translate(looks.NameEventKey);
    looks.DescriptionEvent();
    // Both texts are joined so that each kind's name and description are looked up, along with its
    // message.
    for (auto kind : {SEASON_ITEM, CAMPAIGN_ITEMS[0], CAMPAIGN_ITEMS[1]})
      EXPECT_NE(looks.ItemName(kind) + looks.DescriptionItem(kind), looks.NotEnoughItem(kind));
  }
}

TEST(Editions, ABrokenRangeIsRefused) {
  // In turn: the second line is missing, the dash after the first name is missing, and neither
  // line has a Max.
  for (const char* text : {"{A-[Min:1][Max:2]}", "{A[Min:1][Max:2]}\n{B-[Min:1][Max:2]}", "{A-[Min:1]}\n{B-[Min:1]}"})
    EXPECT_ANY_THROW(DataDropCampaignEventGenerality::GetData(1, text)) << text;
}

TEST(DropItemEvent, SpreadsAllThatALevelHas) {
  EXPECT_EQ(DropItemEvent::WrapArray(3, 5), (std::vector{5, 0, 0}));
  // The order is random when there are slots enough, so only the contents are compared.
  EXPECT_TRUE(std::ranges::is_permutation(DropItemEvent::WrapArray(5, 2), std::vector{1, 1, 0, 0, 0}));
  EXPECT_TRUE(DropItemEvent::WrapArray(0, 2).empty());
}

}  // namespace
}  // namespace ZD

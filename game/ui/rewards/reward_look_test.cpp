/*
 * Checks the table of looks against the game's real pictures and texts, mostly by walking whole
 * enums, so that a new entry without a picture or translation fails here. Each test makes an
 * engine::World first, and the language part that records missing keys is read from it.
 */
#include "game/ui/rewards/reward_look.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "game/data/rewards/load_package.h"
#include "game/data/rewards/package.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_type.h"
#include "game/data/tables/rankings.h"

namespace ZD {
namespace {

// Covers the kinds that show a count. All are made with a quantity of 5, so one expected label
// fits them all.
TEST(RewardLook, EveryThingHasAPictureAndAName) {
  engine::World world;
  PackageList all;
  // The first argument only tells the lambda which enum to walk; its value is ignored.
  auto each = [&]<class E>(E, auto make) {
    for (const engine::EnumName& name : engine::ENUM_NAMES<E>) all.push_back(make(static_cast<E>(name.value)));
  };
  each(EMoney(), [](EMoney kind) { return std::make_shared<CurrencyPackage>(kind, 5); });
  each(EItem(), [](EItem kind) { return std::make_shared<ItemPackage>(kind, 5); });
  each(EScroll(), [](EScroll kind) { return std::make_shared<ScrollPackage>(kind, 5); });
  each(EKey(), [](EKey kind) { return std::make_shared<KeyPackage>(kind, 5); });
  each(EPoint(), [](EPoint kind) { return std::make_shared<PointPackage>(kind, 5); });
  each(ECommon(), [](ECommon kind) { return std::make_shared<CommonPackage>(kind, 5); });
  each(EBonusCoinCampaign(), [](EBonusCoinCampaign k) { return std::make_shared<CoinBonusCampaignPackage>(k, 5); });
  each(EResourceCaptain(), [](EResourceCaptain kind) { return std::make_shared<ResourceCaptainPackage>(kind, 5); });
  all.push_back(std::make_shared<ScrollPackage>(true, true, 5));
  all.push_back(std::make_shared<EnegyPackage>(5));
  all.push_back(std::make_shared<TitaniumPackage>(5));
  all.push_back(std::make_shared<LuckyChest_ChestPack>(5));
  all.push_back(std::make_shared<LuckyChest_KeyPack>(5));
  all.push_back(std::make_shared<ADNCaptainPack>(5));
  all.push_back(std::make_shared<TicketBossEvent>(5));
  for (const auto& reward : all) {
    RewardLook look = Utils::LookOf(*reward);
    EXPECT_TRUE(look.icon) << look.name;
    EXPECT_EQ(look.label, "x5") << look.name;
    EXPECT_FALSE(look.description.empty()) << look.name;
  }
  // Read after the loop, since the looks above are what ask for the texts.
  EXPECT_TRUE(world.Part<engine::Language>().MissingKeys().empty());
}

TEST(RewardLook, EveryRewardThatATextCanNameIsShown) {
  engine::World world;
  // Pins the number of names, so adding or removing one means changing it here on purpose.
  EXPECT_EQ(LoadPackage::Names().size(), 316u);
  for (std::string_view name : LoadPackage::Names()) {
    Package package;
    ASSERT_TRUE(LoadPackage::Load(package, name, "1")) << name;
    // at(0) throws when a name loads but yields no reward, which fails the test instead of reading
    // past the end.
    const RewardLook look = Utils::LookOf(*package.GetAvaiablePackages().at(0));
    EXPECT_TRUE(look.icon && !look.name.empty()) << name;
  }
}

TEST(RewardLook, RandomEquipmentIsDescribedByItsRarityAndKind) {
  engine::World world;
  EquipmentPacakge any;
  // Together with the default isShowStatusNative this leads to the random look, whatever the base
  // equipment is.
  any.random = true;
  // Walks the rarities by number from 0, so Transcended_3 has to stay the last for all of them to
  // be covered.
  for (int rarity = 0; rarity <= static_cast<int>(ERarity::Transcended_3); ++rarity)
    for (const engine::EnumName& kind : engine::ENUM_NAMES<EEquipment>) {
      any.startRarity = static_cast<ERarity>(rarity);
      any.type = static_cast<EEquipment>(kind.value);
      EXPECT_TRUE(Utils::LookOf(any).icon);
    }
  EXPECT_TRUE(world.Part<engine::Language>().MissingKeys().empty());
}

TEST(RewardLook, RanksChestsAndWavesHaveTheirPictures) {
  engine::World world;
  for (const engine::EnumName& rank : engine::ENUM_NAMES<ERankPVP>)
    EXPECT_TRUE(Utils::GetSpriteRankingPVP(static_cast<ERankPVP>(rank.value))) << rank.name;
  // Also shows that each reward type can be turned into a package, since a null one would give an
  // empty picture.
  for (const engine::EnumName& type : engine::ENUM_NAMES<ERewardType>)
    EXPECT_TRUE(Utils::GetSpriteReward(static_cast<ERewardType>(type.value))) << type.name;
  for (bool flag : {false, true}) {
    EXPECT_TRUE(Utils::GetSpriteChest(flag));
    // One value for each branch: passed, current and ahead, with and without a boss.
    for (int ahead : {-1, 0, 1}) EXPECT_TRUE(Utils::GetSpriteWave(ahead, flag));
  }
}

TEST(RewardLook, ExperienceIsNeverNone) {
  engine::World world;
  // 0.3 is rounded up to 1 for experience, while the dice below keep their 2.5.
  EXPECT_EQ(Utils::LookOf(CommonPackage(ECommon::Exp, 0.3f)).label, "x1");
  EXPECT_EQ(Utils::LookOf(CommonPackage(ECommon::Dice, 2.5f)).label, "x2.5");
  EXPECT_EQ(Utils::LookOf(CoinBonusCampaignPackage(EBonusCoinCampaign::X3_120, 1)).badge, "120m");
}

}  // namespace
}  // namespace ZD

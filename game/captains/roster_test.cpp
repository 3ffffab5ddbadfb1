#include <gtest/gtest.h>

#include "engine/core/test_complaints.h"
#include "engine/store/store.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/captain_trades.h"
#include "game/captains/merge_captain.h"
#include "game/captains/tables/captain_skins.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/tables/merge_tables.h"
#include "game/captains/tables/skill_tables.h"
#include "game/data/rewards/package.h"
#include "game/data/rewards/random_captain.h"
#include "game/online/context.h"
#include "game/profile/player_totals.h"
#include "game/profile/test_player.h"
#include "game/profile/upgrade_sale.h"

namespace ZD {
namespace {

using enum ECaptain;
using enum EResourceCaptain;
using enum ESkinCaptain;

struct Roster : testing::Test, TestPlayer {
  engine::Store& store = engine::Store::Current();
  static CaptainInventory& Own() { return CaptainInventory::Current(); }
  static const InfoCaptain& Info(ECaptain captain) { return *Own().GetInfoCaptain(captain); }
  static int Count(EResourceCaptain kind) { return Own().GetQuantityCaptainResource(kind); }
  static void Give(const char* rewards) {
    Context::Recieve(Package::FromText(rewards).GetAvaiablePackages(), PlacementLog::Mail);
  }

  void Begin(const char* captains, int coins = 0) {
    store.Set("INFO_CAP", captains);
    Load();
    player.AddCoin(coins - player.Coin(), PlacementLog::Mail);
  }
};

TEST_F(Roster, EveryCaptainCanGoAllTheWay) {
  Begin("[]", 2'000'000'000);
  Give("{Cash:900000}{Dog_Tag:900000}{Medal:900000}{Piece_of_Soul:900000}");
  ASSERT_EQ(Tables::databaseCaptainCharacter->GetQuantityCaptain(), CAPTAINS);
  for (ECaptain captain : Tables::databaseCaptainCharacter->GetlistCaptain()) {
    Own().AddCaptain(captain);
    const InfoCaptain& info = Info(captain);
    do {
      const int hp = info.GetHp();
      EXPECT_EQ(RaiseLevel(captain, ESteps::AllThatCanBePaid), ERaise::Done);
      EXPECT_EQ(RaiseSkill(captain, ESteps::AllThatCanBePaid), ERaise::Done);
      EXPECT_EQ(info.LevelSkill, info.GetMaxSkillLevel());
      EXPECT_GT(info.GetHp(), hp);
    } while (RankOffer(info).Buy() == ERaise::Done);
    EXPECT_TRUE(info.IsCaptainMaxium());
    EXPECT_EQ(RaiseLevel(captain, ESteps::One), ERaise::AtTheTop);
    EXPECT_EQ(RaiseSkill(captain, ESteps::One), ERaise::AtTheTop);
    EXPECT_EQ(info.GetHp(), (InfoCaptain{captain, info.IDRank, info.LevelCaptain - 1, 1}.GetHp()));
    EXPECT_EQ(info.Base().Skill().Desc(info.LevelSkill).find('{'), std::string::npos);
    EXPECT_NE(info.Base().Name() + info.Base().Desc() + info.Base().Skill().Name(), "");
  }
  Load();
  EXPECT_TRUE(Info(Tavi_Mald).IsCaptainMaxium());
}

TEST_F(Roster, LevelsCountInBracketsAndRanksFromF) {
  const BaseCaptainCharacter base{.atkPerLevel = {1, 100}};
  EXPECT_EQ(base.GetTotalAtk(0), 0);
  EXPECT_EQ(base.GetTotalAtk(20), 20);
  EXPECT_EQ(base.GetTotalAtk(21), 120);
  EXPECT_EQ(base.GetAtkPerLevel(19), 1);
  EXPECT_EQ(base.GetAtkPerLevel(20), 100);
  EXPECT_EQ(base.GetTotalAtkFollowRank(ERankCaptain::C),
            base.GetAtkUpgradeRank(ERankCaptain::F) + base.GetAtkUpgradeRank(ERankCaptain::D));

  SkillCaptainStats missiles = Own().GetBaseSkillCaptain(ESkillCaptain::Missiles);
  missiles.dataSkill = "{TimeExits:8.0}{AttackSpeed:8}";
  missiles.lstInfoSkill[0].valueStats = 99;
  EXPECT_TRUE(
      missiles.Desc(1).starts_with("For 8.0 s, fires a missile of <color=#3ae946FF>99</color> damage every 0.12 s"));
}

TEST_F(Roster, TheSaveKeepsWhatItDoesNotKnowAndLosesOnlyWhatItCannotRead) {
  engine::ExpectComplaint("INFO_CAP");
  store.Set("RE_CAP", "[4,5,6,77]");
  store.Set("CAP_PIECE", "[1,2]");
  store.Set("CAP_SELECT", 7);
  Begin(R"([[2,0,1,1],[25,3,10,2],[2,5,40,3],[3],"x",[-1,0,1,1],[4,99,1,1],[5,1,1,0],[0,1,12,3]])");
  EXPECT_EQ(Own().CurrentCaptain(), NO_CAPTAIN);
  Own().Save();
  EXPECT_EQ(store.GetText("INFO_CAP"), "[[2,0,1,1],[0,1,12,3],[25,3,10,2]]");
  EXPECT_EQ(store.GetText("RE_CAP"), "[4,5,6,77]");
  EXPECT_EQ(store.GetText("CAP_PIECE"), "[1,2,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0]");
  EXPECT_EQ(store.GetText("CAP_SKIN_Kofa_Renbri"), R"({"eCaptain":2,"skins":[],"currentSkins":"Skin_0"})");
}

TEST_F(Roster, ASkinWaitsForItsCaptainAndDuplicatesAreExchanged) {
  const float bare = PlayerTotals::Of(player).atk;
  Give("{Dex_Vorhan_Skin_2:1}");
  Give("{Dex_Vorhan_Skin_1:1}");
  Load();
  EXPECT_EQ(PlayerTotals::Of(player).atk, bare);
  Give("{Dex_Vorhan:1}");
  EXPECT_EQ(Own().CurrentCaptain(), Dex_Vorhan);
  EXPECT_EQ(Own().GetCurrentSkinCaptain(Dex_Vorhan), Skin_2);
  EXPECT_EQ(PlayerTotals::Of(player).atk, bare + Info(Dex_Vorhan).GetAtk() + 12 + 20);

  const int cash = player.Cash();
  Own().UpgradeLevelCaptain(Dex_Vorhan);
  Own().AddCaptain(Dex_Vorhan);
  Give("{Dex_Vorhan:1}{Dex_Vorhan_Skin_1:1}{Trevane:1}");
  EXPECT_EQ(store.GetText("INFO_CAP"), "[[3,3,2,1],[18,5,1,1]]");
  EXPECT_EQ(Own().CurrentCaptain(), Dex_Vorhan);
  EXPECT_EQ(Own().GetQuantityCaptainPiece(Dex_Vorhan), Tables::dataCapExchange->Quantity(Dex_Vorhan));
  EXPECT_GT(player.Cash(), cash);
}

TEST_F(Roster, LevelsArePaidInFullOrNotAtAll) {
  const int twoLevels = InfoCaptain::GetQuantityCoinUpgradeLevel(2) + InfoCaptain::GetQuantityCoinUpgradeLevel(3);
  Begin("[[0,0,1,1]]", twoLevels + 1);
  EXPECT_EQ(RaiseLevel(Oren_Talvik, ESteps::One), ERaise::LacksResource);
  Give("{Dog_Tag:50}");
  EXPECT_EQ(RaiseLevel(Oren_Talvik, ESteps::AllThatCanBePaid), ERaise::Done);
  EXPECT_EQ(RaiseLevel(Oren_Talvik, ESteps::AllThatCanBePaid), ERaise::LacksCoin);
  EXPECT_EQ(std::tuple(Info(Oren_Talvik).LevelCaptain, player.Coin(), Count(Dog_Tag)), std::tuple(3, 1, 48));
  EXPECT_EQ(RaiseLevel(Trevane, ESteps::One), ERaise::AtTheTop);
}

TEST_F(Roster, ARankTakesOwnPiecesFirstAndOpensSkillLevels) {
  Begin("[[0,0,1,2]]", 100000);
  Give("{Piece_Oren_Talvik:3}{Piece_of_Soul:4}{Medal:99}");
  EXPECT_EQ(RaiseSkill(Oren_Talvik, ESteps::One), ERaise::LacksRank);
  EXPECT_EQ(RankOffer(Info(Oren_Talvik)).Buy(), ERaise::LacksResource);
  UpgradeSale::Current().reductionOf = [](EUpgrade) { return 0.5f; };
  const RankOffer halfPrice(Info(Oren_Talvik));
  UpgradeSale::Current().reductionOf = nullptr;
  EXPECT_EQ(halfPrice.Buy(), ERaise::Done);
  EXPECT_EQ(std::tuple(Own().GetQuantityCaptainPiece(Oren_Talvik), Count(Piece_of_Soul), player.Coin()),
            std::tuple(0, 2, 99000));
  Give("{Piece_of_Soul:99}");
  EXPECT_NE(halfPrice.Buy(), ERaise::Done) << "an offer is for one rank";
  EXPECT_EQ(RaiseSkill(Oren_Talvik, ESteps::One), ERaise::Done);
  EXPECT_EQ(store.GetText("INFO_CAP"), "[[0,1,1,3]]");
}

TEST_F(Roster, MergingNeedsLevelsButNoRanksAndKeepsBothCaptains) {
  using Merge = MergeCaptainController;
  Begin("[[7,2,35,7],[0,0,35,6]]");
  EXPECT_EQ(Merge::CheckRequire2Captain(Oren_Talvik), EMergeState::LacksCaptains);
  EXPECT_EQ(Merge::CheckRequire2Captain(Tova_Orrel), EMergeState::LacksCaptains);
  Own().UpgradeLevelSkillCaptain(Oren_Talvik);
  Give("{Piece_of_Soul:80}{ADN_Captain_Pack:99}");
  EXPECT_EQ(Merge::CheckRequire2Captain(Tova_Orrel), EMergeState::LacksResources);
  EXPECT_FALSE(MergeCaptain(Tova_Orrel));
  Give("{ADN_Captain_Pack:101}");
  EXPECT_TRUE(MergeCaptain(Tova_Orrel));
  EXPECT_FALSE(MergeCaptain(Tova_Orrel));
  EXPECT_EQ(std::pair(Count(Piece_of_Soul), Merge::QuantityADN()), std::pair(40, 100));
  EXPECT_EQ(store.GetText("INFO_CAP"), "[[7,2,35,7],[0,0,35,7],[15,6,1,1]]");
}

TEST_F(Roster, ARandomPieceIsAlwaysSomebodys) {
  for (ERankCaptain start : {ERankCaptain::F, ERankCaptain::A}) {
    auto table = std::make_shared<DatabaseCaptainCharacter>();
    table->dataCaptain = {{.eCaptain = Trevane, .startRank = start}};
    Tables::databaseCaptainCharacter.Use(table);
    for (int draw = 0; draw < 20; ++draw) EXPECT_EQ(RandomCaptain(), Trevane);
  }
  Tables::databaseCaptainCharacter.Forget();
}

}  // namespace
}  // namespace ZD

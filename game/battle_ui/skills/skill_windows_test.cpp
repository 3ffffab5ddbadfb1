// Skills as the player meets them in the real game: parcels, the post box, and the windows.
#include "engine/time/clock.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "game/battle/maps/wave_campaign.h"
#include "game/battle/skills/drop_skill_wave_campaign.h"
#include "game/battle/skills/enemy_sub_effect_controller.h"
#include "game/battle/skills/skill_service.h"
#include "game/battle_ui/skills/icon_skill.h"
#include "game/battle_ui/skills/skill_buttons.h"
#include "game/battle_ui/skills/ui_ads_skill_campaign.h"
#include "game/battle_ui/skills/ui_gameplay_select_skill.h"
#include "game/battle_ui/test_battle.h"
#include "game/battle_ui/ui_enemy_sub_effect_controller.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

struct SkillsInBattle : TestBattle {
  SkillsInBattle() {
    Begin();
    Tank().SetCanShoot(false);
  }
  static int Taken() { return SkillService::Instance->GetTotalSkillInLevel(); }
  static bool IsFrozen() { return engine::TimeScale() == 0; }
  engine::Object& Put(const char* path, engine::Vec2 fromVehicle = {}) {
    return world.Copy(*world.Template(path), engine::Vec2(Tank().transform.Position()) + fromVehicle);
  }
};

TEST_F(SkillsInBattle, TheHudShowsAPoisonAsLongAsItLasts) {
  auto table = std::make_shared<EnemySubEffectData>();
  table->dictPoisionEffect["EN_7"] = {.RateExcute = 100, .Duration = 2};
  Tables::subEffectData.Use(table);
  auto& snake = Put("Enemies/BeastSnake", {0, 30}).Need<GameUnit>();
  snake.idEnemy = 7;
  const engine::Object& icon = *UIGameplayManager::Instance->GetUIDebuff()->object.Children().front();
  const auto& ring = icon.Children().front()->Need<engine::Image>();
  auto isGone = [&] { return !icon.IsActiveInScene(); };
  EXPECT_TRUE(isGone());
  for (int bite = 0; bite < 2; ++bite) {
    Tank().TakeDamage(1, &snake);
    EXPECT_FALSE(Wait(1.5f, isGone));
    EXPECT_NEAR(ring.fill, 0.75f, 0.05f) << "each bite begins it anew";
  }
  EXPECT_TRUE(Wait(0.6f, isGone));
  Tank().TakeDamage(1, &snake);
  EXPECT_FALSE(isGone());
  Tank().isImmortaling = false;
  Tank().TakeDamage(1e9f, &snake);
  EXPECT_TRUE(isGone()) << "it ends with the vehicle";
  Tables::subEffectData.Forget();
}

TEST_F(SkillsInBattle, AParcelThatShinesDropsOneToBeFetched) {
  std::vector<DropSkill_WaveCampaign*> parcels;
  world.Find<WaveCampaign>()->object.Collect(parcels, true);
  EXPECT_GE(std::ranges::count_if(parcels, &DropSkill_WaveCampaign::CanDropSkill), 4);

  Put("Props/Parcel", {1, 0}).Need<GameUnit>().TakeDamage(1e6f);
  engine::Object& full = Put("Props/Parcel", {0, 3.6f});
  full.Need<DropSkill_WaveCampaign>().SetupDropSkill(true);
  full.Need<GameUnit>().TakeDamage(1e6f);
  EXPECT_FALSE(Wait(2, Taken));
  Tank().transform.Move({0, 2});
  EXPECT_TRUE(Wait(1, Taken));
  EXPECT_EQ(Taken(), 1);
}

TEST_F(SkillsInBattle, ThePostBoxOffersOneOnceAndAVideoTwoMore) {
  Put("Props/PostBox");
  world.Frames(120);
  Tank().transform.Move({0, 3});
  world.Frames(10);
  Tank().transform.Move({0, -3});
  EXPECT_FALSE(Wait(2.5, FindOpen<UIAdsSkillCampaign>)) << "the wait has begun anew";
  ASSERT_TRUE(Wait(1, FindOpen<UIAdsSkillCampaign>));
  const UIAdsSkillCampaign& offer = *FindOpen<UIAdsSkillCampaign>();
  world.Frames(40);
  EXPECT_FALSE(player.Shows("Second/Take"));

  player.Tap("Watch");
  device.WatchAd();
  ASSERT_TRUE(Wait(1, [&] { return !offer.IsAllEnable(); }));
  player.Tap("Free/Take");
  EXPECT_EQ(Taken(), 0) << "not while the others roll";
  ASSERT_TRUE(Wait(5, [&] { return offer.IsAllEnable(); }));
  EXPECT_TRUE(IsFrozen());
  EXPECT_FALSE(player.Shows("Watch"));
  const IDSkill third = offer.skillSlots[2]->skill.value();
  EXPECT_NE(third, offer.skillSlots[0]->skill);
  EXPECT_NE(third, offer.skillSlots[1]->skill);

  player.Tap("Third/Take");
  EXPECT_EQ(SkillService::Instance->ActiveSkills(), std::vector{third});
  EXPECT_TRUE(Tank().isImmortaling);
  EXPECT_FALSE(Wait(4, FindOpen<UIAdsSkillCampaign>));
  EXPECT_FALSE(Tank().isImmortaling);
}

TEST_F(SkillsInBattle, AChoiceFreezesTheBattleUntilItIsLeftInAnyWay) {
  std::string heard;
  const std::vector skills{IDSkill::Rage, IDSkill::Guardian};
  auto chosen = [&](IDSkill skill) { heard += engine::NameOf(skill); };
  auto closed = [&] { heard += "."; };
  auto leave = [&](auto how) {
    ASSERT_TRUE(Wait(1, IsFrozen));
    how();
    world.Frames(40);
    EXPECT_FALSE(IsFrozen());
  };
  Open<UIGameplaySelectSkill>(skills, chosen, closed);
  leave([&] { player.Tap("Second"); });
  Open<UIGameplaySelectSkill>(skills, chosen, closed);
  leave([&] { player.Back(); });
  Open<UISelectSkillTutorial>(skills, chosen, closed);
  leave([&] { player.Tap("First"); });
  EXPECT_EQ(heard, "Guardian..Rage");
}

TEST_F(SkillsInBattle, EachIsAnnouncedAndThePauseMenuDescribesIt) {
  for (bool isThere : {true, false}) ASSERT_TRUE(Wait(5, [&] { return player.Shows("Go") == isThere; }));
  GameplayManager::Instance->AddSkill(IDSkill::Guardian);
  EXPECT_EQ(player.Text("Notice"), "New skill: Umbrella Shield");
  EXPECT_EQ(player.Find("Notice").Need<engine::Rect>().Position(), (engine::Vec2{0, 230}));
  player.Back();
  ASSERT_TRUE(Wait(1, IsFrozen));
  world.Find<IconSkill>()->ToggleTooptip();
  world.Frames(20);
  EXPECT_EQ(player.Text("Tooltip/Name"), "Umbrella Shield");
  world.Find<IconSkill>()->ToggleTooptip();
  EXPECT_FALSE(player.Shows("Tooltip"));
}

TEST_F(SkillsInBattle, AButtonFiresItsSkillOnceAndCoolsDown) {
  engine::Object& widget = Put("Battle/Skills/FireButton");
  auto& item = widget.Need<UISkillItems>();
  auto& button = *widget.GetInChildren<engine::Button>();
  int events = 0;
  item.Init(IDSkill::Attack_Boost_Minor);
  item.Init(IDSkill::IceStrike);
  item.AddEvent([&] { ++events; });
  const float& chance = Tank().bulletStats.iceSkill_Stats.percentRate;
  button.Click();
  const float once = chance;
  button.Click();
  EXPECT_FALSE(Wait(9.8, [&] { return button.IsInteractable(); }));
  EXPECT_TRUE(Wait(0.4, [&] { return button.IsInteractable(); }));
  button.Click();
  EXPECT_GT(once, 0);
  EXPECT_FLOAT_EQ(chance, 2 * once);
  EXPECT_EQ(events, 1);
  EXPECT_EQ(Taken(), 0);
}

TEST_F(SkillsInBattle, AnIconFillsAndAnEntryTellsItsSkill) {
  engine::Object& icon = Put("Battle/Skills/FillingIcon");
  const float& fill = icon.Child("Fill")->Need<engine::Image>().fill;
  icon.Need<ImageIconFill>().SetActive(9);
  icon.Need<ImageIconFill>().SetActive(1);
  world.Frames(30);
  EXPECT_NEAR(fill, 0.5f, 0.05f);
  world.Frames(35);
  EXPECT_EQ(fill, 0);

  engine::Object& entry = Put("Battle/Skills/Entry");
  std::optional<IDSkill> chosen;
  entry.Need<ItemSkillView>().Init(IDSkill::Rage, [&](IDSkill skill) { chosen = skill; });
  entry.Need<engine::Button>().Click();
  EXPECT_EQ(chosen, IDSkill::Rage);
}

}  // namespace
}  // namespace ZD

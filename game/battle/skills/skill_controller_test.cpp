/*
 * Checks how many skills the controllers hand out, how owned skills shift the weights, and what
 * the free offer contains. Drain asks hundreds of times and counts the answers by group, so the
 * limits show whatever chance picks.
 */
#include "game/battle/skills/skill_controller.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "game/profile/test_player.h"

namespace ZD {
namespace {

using enum IDSkill;
using enum SkillController::EGroup;

struct SkillOffers : testing::Test, TestPlayer {
  SkillOffers() { player.CurrentZone = 26; }  // it has no groups of its own
  // How many of each group a run gets, however often it asks.
  std::array<int, 5> Drain(SkillController& offers, double pause = 0) {
    // The lists are copied before the first draw, because survival removes each power it gives and
    // it couldn't be assigned to a group afterwards.
    std::array<SkillController::Skills, 5> groups;
    for (auto group : {A, B, C, STATS_UP, HEALING}) groups[group] = offers.GetGroup(group).skills;
    std::array<int, 5> got{};
    for (int i = 0; i < 600; ++i) {
      const auto skill = offers.RandomSkill();
      if (!skill) continue;
      seen.insert(*skill);
      for (size_t group = 0; group < 5; ++group) got[group] += std::ranges::count(groups[group], *skill);
      // Time passes only after a skill was given: a pause of 10.1 seconds is 202 frames of 0.05.
      world.Frames(static_cast<int>(pause * 20), 0.05);
    }
    return got;
  }
  static int Sum(const std::array<int, 5>& got) { return got[0] + got[1] + got[2] + got[3] + got[4]; }
  std::set<IDSkill> seen;
  SkillController_ModeCampaign campaign;
};

TEST_F(SkillOffers, ALevelGivesItsCountAndOneOfEachPowerAtMost) {
  campaign.LoadSkill({});
  EXPECT_FALSE(campaign.RandomSkill()) << "before the count is set";
  campaign.SetMaxSkill(4);
  EXPECT_EQ(Sum(Drain(campaign)), 4);
  // The limit now lies far above the ten that the groups can give, so their own counts end the
  // draws.
  campaign.SetMaxSkill(99);
  campaign.LoadSkill({});
  EXPECT_EQ(Drain(campaign), (std::array{1, 1, 1, 5, 2}));
}

TEST_F(SkillOffers, ASkillThatTheVehicleBringsHalvesItsGroup) {
  campaign.LoadSkill({Multishot});
  EXPECT_EQ(campaign.GetGroup(A).skills.size(), 3u);
  // From 0.1 the group falls to 0.05; the other 0.05 is split, which takes 0.4 to 0.425 and 0.25
  // to 0.275.
  EXPECT_FLOAT_EQ(campaign.GetGroup(A).rate, 0.05f);
  EXPECT_FLOAT_EQ(campaign.GetGroup(STATS_UP).rate, 0.425f);
  EXPECT_FLOAT_EQ(campaign.GetGroup(HEALING).rate, 0.275f);

  SkillController_ModeEscort escort;
  campaign.LoadSkill({Rage_2});
  escort.LoadSkill({Rage_2});
  EXPECT_EQ(std::ranges::count(campaign.GetGroup(C).skills, Rage), 0);
  EXPECT_EQ(escort.GetGroup(C).skills, (std::vector{Terrorist, Guardian, Berserker, Rage}));
}

TEST_F(SkillOffers, ThePostBoxOffersWhatTheRunHasNotHad) {
  campaign.SetMaxSkill(99);
  campaign.LoadSkill({});
  Drain(campaign);
  std::set<IDSkill> offered;
  for (int i = 0; i < 600; ++i) offered.insert(campaign.GetAdsSkill().value());
  // Fifteen powers less the three that were drained. Boosts and mending are used up by then and
  // can't be offered.
  EXPECT_EQ(offered.size(), 15u - 3);
  for (IDSkill skill : offered) EXPECT_FALSE(seen.contains(skill));

  campaign.SetMaxSkill(1);
  campaign.LoadSkill({});
  campaign.ReceviceFreeSkill(Guardian);
  EXPECT_FALSE(campaign.RandomSkill()) << "a power that is taken there counts for the level";
}

TEST_F(SkillOffers, SurvivalPausesAfterEachAndEndsAtFifteen) {
  SkillController_ModeSurvival survival;
  survival.LoadSkill({});
  // No time passes in this drain, so the first skill's pause blocks all later draws.
  EXPECT_EQ(Sum(Drain(survival)), 1);
  world.Frames(202, 0.05);
  const auto got = Drain(survival, 10.1);
  // With the first skill this makes fifteen, the number of powers at the start, though some of
  // them may be boosts or mends.
  EXPECT_EQ(Sum(got), 14);
  EXPECT_LE(got[STATS_UP], 5);
}

}  // namespace
}  // namespace ZD

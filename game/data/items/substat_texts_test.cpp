/*
 * Checks whole sentences from real language data: which amount wins, how enemy types read, and
 * what a type without a sentence gives.
 */
#include "game/data/items/substat_texts.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/language/language.h"

namespace ZD {
namespace {

TEST(SubstatTexts, ReadAsSentences) {
  engine::World world;
  auto text = SubstatsHelper::GetLocalizationSubstats;
  EXPECT_EQ(text("{Type:INCREASE_ATK}{Percent:10}"), "+10% attack");
  EXPECT_EQ(text("{Type:INCREASE_ATK}{Percent:10}{Value:50}"), "+50 attack");
  EXPECT_EQ(text("{Type:INCREASE_DAMAGE_WITH_ENEMY_TYPE}{EnemyType:Air}{Percent:5}"), "+5% damage to flyers");
  EXPECT_EQ(text("{Type:REDUCE_ENEMY_DEBUFF_EFFECT}{Percent:5}"), "");
  // Two hits at 50 percent each leave 25.
  EXPECT_TRUE(text("{Type:BOMB_BUNKER_KILL_ENEMY}{PercentRate:50}").starts_with("25% chance"));
  auto& language = world.Part<engine::Language>();
  // The same substat now follows the Turkish template, with the percent sign in front of the
  // number.
  language.Set(engine::Language::ByName("Turkish"));
  EXPECT_EQ(text("{Type:INCREASE_ATK}{Percent:10}"), "+%10 saldırı");
}

}  // namespace
}  // namespace ZD

/*
 * Hits a radio tower twice in a small battle and counts the texts that appear above it, to check
 * that a silenced hit stays silent and the next one shows.
 */
#include "game/battle/effects/text_impact_unit.h"

#include "game/battle/effects/display_text_battle.h"
#include "game/battle/hazards/test_small_battle.h"

namespace ZD {
namespace {

TEST(TextImpactUnitOffset, ARadioTowerShowsItsWoundsAboveItselfAlsoThoseOfEffects) {
  SmallBattle battle("a Enemies/TowerRadio");
  GameUnit& tower = battle.world.Find<TextImpactUnitOffset>()->object.Need<GameUnit>();
  battle.Put(tower.transform.Position() - engine::Vec3(0, 3));
  battle.Pass(0.3);
  const auto above = [&] {
    return std::ranges::count_if(battle.world.FindAll<DisplayTextBattle>(), [&](const DisplayTextBattle* text) {
      return text->transform.Position().y > tower.transform.Position().y + 0.8f;
    });
  };
  tower.isShowTextDamage = false;
  tower.TakeDamage(2);
  EXPECT_EQ(above(), 0) << "a silent hit";
  // This flag would silence a plain TextImpactUnit, but the variant with an offset has to ignore
  // it.
  tower.isReceiveEffectDamage = true;
  tower.TakeDamage(2);
  EXPECT_EQ(above(), 1) << "only one hit is silent";
}

}  // namespace
}  // namespace ZD

#include <gtest/gtest.h>

#include "engine/core/asset_files.h"
#include "engine/language/language.h"
#include "game/battle/hazards/test_small_battle.h"
#include "game/battle_ui/ui_enemy_sub_effect_controller.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/garage/collections/encyclopedia/infor_enemy_controller.h"
#include "game/modes/skills/enemy_sub_effect_controller.h"
#include "game/profile/player.h"
#include "game/profile/test_player.h"

namespace ZD {
namespace {

using enum EInforTypeChoice;
using enum EClaimState;

int IdOf(const GameUnit& unit) {
  return unit.InforType == BOSS ? unit.idBoss : unit.InforType == OTHER ? unit.idOther : unit.idEnemy;
}

TEST(Encyclopedia, EveryPageHasItsTextsItsRewardsAndAFigureThatCarriesItsId) {
  TestApp app;
  for (EInforTypeChoice group : INFOR_GROUPS)
    for (const InforBase* page : Tables::dataInforEnemy->GetData(group)) {
      SCOPED_TRACE(page->Kind());
      EXPECT_FALSE(page->Name().empty() || page->Desc().empty());
      for (int step = 0; group != OTHER && step < INFOR_STEPS; ++step) EXPECT_TRUE(page->RewardClaim(step));
      if (group == ENEMY) EXPECT_EQ(Tables::dataInforEnemy->Enemy(page->id).quest.size(), 3u);
      if (page->iconImage) continue;
      const engine::Object* figure = app.world.Template(page->figure);
      ASSERT_TRUE(figure) << page->figure;
      const GameUnit* unit = figure->GetInChildren<GameUnit>(true);
      if (unit && group != OTHER) EXPECT_EQ(std::pair(unit->InforType, IdOf(*unit)), std::pair(group, page->id));
    }
}

TEST(Encyclopedia, ASnakesBitePoisons) {
  SmallBattle battle("a BeastSnake at (0,-3)");
  const engine::Object& icon = *UIGameplayManager::Instance->GetUIDebuff()->object.Children().front();
  ASSERT_TRUE(battle.Wait(30, [&] { return icon.IsActiveInScene(); }));
  battle.Put(battle.Place() + engine::Vec2{0, 12});
  battle.Pass(1);
  const float bitten = battle.Lost();
  battle.Pass(3);
  EXPECT_GT(battle.Lost(), bitten) << "it goes on hurting out of the snake's reach";
}

}  // namespace
}  // namespace ZD

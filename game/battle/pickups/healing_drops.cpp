#include "game/battle/pickups/healing_drops.h"

#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/pickups/rewards_in_game.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<FxChickenDie> registeredChicken;
static const engine::Registered<FxSheepDie> registeredSheep;

void HealingDrop::Fields(engine::FieldList& f) {
  AnimationEffect::Fields(f);
  f("suckSpeed", suckSpeed)("returnHpPercent", returnHpPercent)("OnFxEnable", OnFxEnable);
}

void HealingDrop::OnEnabled() {
  AnimationEffect::OnEnabled();
  OnFxEnable.Raise();
  range = Range();
}

void HealingDrop::OnStep() {
  if (!GameplayManager::IsRunning()) return;
  BaseTank& tank = *GameplayManager::Instance->CurrenTank();
  const Vec2 way = Vec2(tank.transform.Position()) - Vec2(transform.Position());
  const float far = way.Length();
  if (far > range) return;
  if (far > PickupRange::REACHED) return transform.Move(way * std::min(1.0f, suckSpeed * engine::DeltaTime() / far));
  tank.AddCurrentHp(returnHpPercent / 100 * tank.HP());
  Despawn();
}

float FxChickenDie::Range() const { return PickupRange::Usual(); }

void FxSheepDie::Fields(engine::FieldList& f) {
  HealingDrop::Fields(f);
  f("distanceSuck", distanceSuck);
}

float FxSheepDie::Range() const { return distanceSuck * (PickupRange::IsOnWater() ? 2 : 1); }

}  // namespace ZD

/*
 * Turns a hit on one part into damage to the boss and wear on the part's own gauge. A hit sets two
 * routines going: one drains the gauge frame by frame, the other waits for a lull, then stops the
 * first and refills it. Once the gauge is used up, SetCanHit(false) closes the part, drops coins
 * and starts the timer that opens it again. The routines share timeTakeHit, and each change
 * between open and closed stops those still running. Init has to come first, because it makes the
 * arrow that other methods show, move and hide.
 */
#include "game/pvp/world_boss/boss/world_boss_hp_part.h"

#include "engine/core/world.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/pickups/coin_drop_battle.h"
#include "game/core/sound/sound_manager.h"
#include "game/pvp/world_boss/battle/world_boss_ingame_controller.h"
#include "game/pvp/world_boss/boss/world_boss.h"

namespace ZD {

static const engine::Registered<WorldBossHpPartCooldownBar> registeredBar;
static const engine::Registered<WorldBossHpPart> registered;

// --- The bar

void WorldBossHpPartCooldownBar::Fields(engine::FieldList& f) {
  f.Required("redBar", redBar).Required("greenBar", greenBar);
}

void WorldBossHpPartCooldownBar::Show(engine::SpriteRenderer& bar, float width) {
  constexpr float THINNEST = 0.001f;  // a sprite without a size has its picture's
  bar.SetSize({std::clamp(width, THINNEST, 1.0f), bar.Size().y});
  for (const auto& one : {redBar, greenBar}) one->object.SetActive(one == &bar);
}

// A refill can run slightly past its end and leave a value above 1; that still counts as rest, so
// it shows green.
void WorldBossHpPartCooldownBar::SetHit(float value) { Show(value > 1 ? *greenBar : *redBar, value); }
void WorldBossHpPartCooldownBar::SetCooldown(float value) { Show(*greenBar, value); }

void WorldBossHpPartCooldownBar::Cooldown(float timeCooldown) {
  StopRoutines();
  Run(Fill(timeCooldown));
}

engine::Routine WorldBossHpPartCooldownBar::Fill(float seconds) {
  // With seconds at 0 the loop is skipped, so nothing is divided by zero and the bar is full at
  // once.
  for (float passed = 0; passed < seconds; passed += engine::DeltaTime()) {
    SetCooldown(passed / seconds);
    co_await engine::NextFrame();
  }
  SetCooldown(1);
}

// --- The part

void WorldBossHpPart::Fields(engine::FieldList& f) {
  BossPart::Fields(f);
  f.Required("canNotHitShadow", canNotHitShadow).Required("directionIconPrefabs", directionIconPrefabs);
  f.Required("cooldownBar", cooldownBar)("followDistance", followDistance);
  f("OnCanNotHit", OnCanNotHit)("OnCanHit", OnCanHit)("bottomLeft", bottomLeft)("topRight", topRight);
  f("dropForce", dropForce)("coinFlySpeed", coinFlySpeed)("maxDropCount", maxDropCount);
  f("dropInterval", dropInterval)("coinDropSound", coinDropSound);
}

WorldBoss& WorldBossHpPart::TheBoss() const { return dynamic_cast<WorldBoss&>(*Owner); }

void WorldBossHpPart::Init() {
  if (IsInitialize) return;
  BossPart::Init();
  SetHP(Owner->HP());
  SetCurrentHp(HP());
  Target = Owner->Target;
  // Works before the arrow exists, because only the closing branch of SetCanHit() touches
  // directionIcon. ActiveSupport() needs the arrow and so comes last.
  SetCanHit(true);
  directionIcon = object.world.Copy(*directionIconPrefabs);
  directionIcon->transform.SetPosition(transform.Position());
  ActiveSupport();
}

void WorldBossHpPart::OnDestroyed() {
  if (directionIcon) directionIcon->Destroy();
}

void WorldBossHpPart::TakeDamage(float value, bool needCalculateReduceDamage) {
  Owner->TakeDamage(value, needCalculateReduceDamage);
  GameUnit::TakeDamage(value, true);
  // The part takes the hit as well but is filled up again at once, so OnHpChanged reports full hit
  // points.
  SetCurrentHp(HP());
  OnHpChanged.Raise(CurrentHp(), HP());
  if (!canHit) return;
  // Each hit restarts the wait for a lull, while a drain under way just goes on. With timeCheckHit
  // at 3, hits 2 seconds apart drain as much as constant fire, and a single hit costs about 3
  // seconds of gauge.
  checkHitCoroutine.Stop();
  checkHitCoroutine = Run(IECheckHit());
  if (deactiveCorutine.IsDone()) deactiveCorutine = Run(IEDeactive());
}

// With an HpPartActiveTime of 10 and 4 seconds used up, 0.6 is left.
float WorldBossHpPart::GaugeLeft() const { return 1 - timeTakeHit / TheBoss().HpPartActiveTime; }

engine::Routine WorldBossHpPart::IEDeactive() {
  while (timeTakeHit < TheBoss().HpPartActiveTime) {
    co_await engine::NextFrame();
    timeTakeHit += engine::DeltaTime();
    cooldownBar->SetHit(GaugeLeft());
  }
  // Has to stay the last step, since SetCanHit() stops the part's routines, this one included.
  SetCanHit(false);
}

engine::Routine WorldBossHpPart::IECheckHit() {
  co_await engine::Seconds(TheBoss().timeCheckHit);
  deactiveCorutine.Stop();
  while (timeTakeHit > 0) {
    co_await engine::NextFrame();
    timeTakeHit -= engine::DeltaTime();
    cooldownBar->SetCooldown(GaugeLeft());
  }
}

void WorldBossHpPart::SetCanHit(bool enable) {
  BossPart::SetCanHit(enable);
  canHit = enable;
  // Has to come before the coin drop and the reopening timer are started below, or it would stop
  // them too. Reopening also passes here, so the coins must be out within HpPartCoolDownTime.
  StopRoutines();
  canNotHitShadow->SetActive(!enable);
  if (enable) return OnCanHit.Raise();
  timeTakeHit = 0;
  DeactiveSupport();
  OnCanNotHit.Raise();
  OnSetCanNotHit.Raise(*this);
  DropCoin();
  Run(IEActive());
}

engine::Routine WorldBossHpPart::IEActive() {
  cooldownBar->Cooldown(TheBoss().HpPartCoolDownTime);
  co_await engine::Seconds(TheBoss().HpPartCoolDownTime);
  SetCanHit(true);
}

// --- Its coins

std::vector<int> WorldBossHpPart::CoinPiles(int coins, int maxDropCount) {
  if (coins < 1) return {};
  // The piles add up to coins: with maxDropCount 20, 50 coins become 21 single ones and a pile of
  // 29, while 5 become five single ones and a last pile of 0.
  const int singles = coins <= maxDropCount ? coins : maxDropCount + 1;
  std::vector<int> piles(singles, 1);
  piles.push_back(coins - singles);
  return piles;
}

void WorldBossHpPart::DropCoin() {
  const WorldBossIngameController* battle = WorldBossIngameController::Instance.Get();
  if (!battle) return;
  const float coins = TheBoss().HpPartActiveTime * static_cast<float>(battle->CoinPerSec());
  Run(IEDrop(CoinPiles(static_cast<int>(coins), maxDropCount)));
}

engine::Routine WorldBossHpPart::IEDrop(std::vector<int> piles) {
  for (const int coins : piles) {
    const engine::Vec2 place{engine::RandomFloat(bottomLeft.x, topRight.x),
                             engine::RandomFloat(bottomLeft.y, topRight.y)};
    CoinDropBattle& pile = PoolManager::Instance->GetCoinDrop_Campaign(coins, transform.Position());
    pile.InitBossCoin(coins, place, dropForce, coinFlySpeed);
    SoundManager::PlaySoundEatCoin(coinDropSound);
    co_await engine::Seconds(dropInterval);
  }
}

// --- Its arrow

void WorldBossHpPart::ActiveSupport() {
  if (canHit) directionIcon->SetActive(true);
}

void WorldBossHpPart::DeactiveSupport() { directionIcon->SetActive(false); }

void WorldBossHpPart::OnLateFrame() {
  if (!Target && Owner) Target = Owner->Target;
  if (!Target || !directionIcon || !directionIcon->IsActive()) return;
  const engine::Vec2 vehicle = Target->transform.Position(), way = engine::Vec2(transform.Position()) - vehicle;
  // Hiding the arrow makes the next frames return early, so the event is raised once until
  // ActiveSupport() shows it again. Returning here also keeps a way of length zero from being
  // normalized below.
  if (way.Length() <= followDistance) {
    DeactiveSupport();
    return OnDirectionReact.Raise(*this);
  }
  directionIcon->transform.SetAngle(engine::AngleOf(way));
  directionIcon->transform.SetPosition(vehicle + way.Normalized() * followDistance);
}

}  // namespace ZD

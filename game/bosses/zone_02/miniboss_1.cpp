#include "game/bosses/zone_02/miniboss_1.h"

#include "game/bosses/haste.h"
#include "game/core/utils/turning.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

static const engine::Registered<Miniboss_1> registered;

constexpr float NOSE = 1.6f;   // from its middle
constexpr float SHORT = 0.6f;  // of the target's place a charge ends, for its nose is there by then

Miniboss_1::Miniboss_1() {
  DeathCount = 1;
  goreSpeed = 5;
}

void Miniboss_1::Fields(engine::FieldList& f) {
  MainGunBoss::Fields(f);
  f("goreLane", goreLane)("goreWidth", goreWidth);
}

void Miniboss_1::OnStarted() {
  MainGunBoss::OnStarted();
  Attackers.at(SHELLS).SetCanHit(false);
}

// Whatever it still does, attack or turn, gives way.
bool Miniboss_1::TakeRequest() {
  StopAttackCoroutine();
  return true;
}

engine::Routine Miniboss_1::Perform(int attack) {
  return attack == BURSTS ? AimAndBurst() : attack == SHELLS ? AimAndShell() : Ram();
}

engine::Routine Miniboss_1::AimAndBurst() {
  co_await Helper::FollowPlayer(Target, MainGun, 4 * RotateSpeed);
  if (co_await FireBursts(BURSTS)) co_await engine::Seconds(0.5f);
}

engine::Routine Miniboss_1::AimAndShell() {
  co_await Helper::FollowPlayer(Target, MainGun, 3 * RotateSpeed);
  BossAttacker& cannon = Attackers.at(SHELLS);
  cannon.Active(true);
  if (co_await Volleys(SHELLS, {.each = [this, &cannon] { KeepAiming(6, cannon.Rate); }})) cannon.Active(false);
}

// Straight down the lane that it has marked, to where the target was: who leaves the lane is safe.
engine::Routine Miniboss_1::Ram() {
  if (!LivingTarget()) co_return;
  MainGunReturnDirection();
  const engine::Vec2 place = Target->transform.Position();
  co_await Helper::RotateTo(Target->transform.Position(), object, 4 * RotateSpeed);
  const engine::Vec2 start = transform.Position(), ahead = (place - start).Normalized();
  const Mark lane(goreLane, start, place + ahead * (NOSE - SHORT), goreWidth);
  co_await engine::Seconds(0.9);
  const Haste haste(*Mover, goreSpeed);
  MoveTo(place - ahead * SHORT);
  co_await WaitWhile(GoreTime(), [this] { return !MoveDone; });
}

}  // namespace ZD

#include "game/bosses/zone_02/miniboss_1.h"

#include "game/core/utils/turning.h"

namespace ZD {

static const engine::Registered<Miniboss_1> registered;

Miniboss_1::Miniboss_1() {
  DeathCount = 1;
  goreSpeed = 5;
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
  return attack == BURSTS ? AimAndBurst() : attack == SHELLS ? AimAndShell() : GorePlayer();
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

}  // namespace ZD

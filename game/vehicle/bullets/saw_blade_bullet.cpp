#include "game/vehicle/bullets/saw_blade_bullet.h"

namespace ZD {

static const engine::Registered<SawBladGunBullet> registered;

float SawBladGunBullet::ComeBackShare() const {
  if (IsFromDrone()) return 0.2f;
  return Stats() ? Stats()->PercentDamage_BULLET_COME_BACK : 0;
}

void SawBladGunBullet::Init(float damage, float speed) {
  start = transform.Position();
  TankBullet::Init(damage, speed);
}

void SawBladGunBullet::OnDisabled() {
  TankBullet::OnDisabled();
  isComingStartPos = isReduceDamage = false;
}

void SawBladGunBullet::OnFar() {
  if (CanComeBack() && !isComingStartPos)
    ComeBackStartPosition();
  else
    Despawn();
}

void SawBladGunBullet::ComeBackStartPosition() {
  isComingStartPos = true;
  SetMaxDistance((transform.Position() - start).Length());
  transform.Turn(180);
  Init(Damage, bulletSpeed);
}

// After its first hit it is blunter.
void SawBladGunBullet::HitUnit(GameUnit& unit) {
  TankBullet::HitUnit(unit);
  if (CanComeBack() && !isReduceDamage) Damage *= ComeBackShare();
  isReduceDamage = true;
}

void SawBladGunBullet::AfterHit(bool wasUnit) {
  if (IsThroughTarget || (wasUnit && CanComeBack())) return;
  if (wasUnit || isComingStartPos)
    Despawn();
  else
    ComeBackStartPosition();
}

}  // namespace ZD

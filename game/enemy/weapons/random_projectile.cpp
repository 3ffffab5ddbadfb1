/*
 * Fires bulletNum bullets from the weapon's place, with angle and speed drawn at random for each.
 * Attack runs Spray, which deals out quarters of the angle range in shuffled order and has
 * DrawAngle turn them into angles. OnStartAttack and OnEndAttack enclose the whole spray, waits
 * included.
 */
#include "game/enemy/weapons/random_projectile.h"

#include "engine/core/object.h"
#include "engine/time/random.h"

namespace ZD {

static const engine::Registered<RandomProjectile> registered;

void RandomProjectile::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("bulletNum", bulletNum)("IsUseAngleDynamic", IsUseAngleDynamic)("angleDynamic", angleDynamic);
  f("RandomCenterAngle", RandomCenterAngle)("RandomRangeSize", RandomRangeSize);
  f("RandomSpeedMin", RandomSpeedMin)("RandomSpeedMax", RandomSpeedMax);
  f("RandomDelayMin", RandomDelayMin)("RandomDelayMax", RandomDelayMax)("EvenlyDistribute", EvenlyDistribute);
  f("OnShowAttackWarning", OnShowAttackWarning)("OnHideAttackWarning", OnHideAttackWarning);
}

void RandomProjectile::Attack() { Run(Spray()); }

engine::Routine RandomProjectile::Spray() {
  OnStartAttack.Raise(*this);
  std::vector<int> quarters(std::max(bulletNum, 0));
  // The quarters' shares differ by one at most: 10 bullets give 3, 3, 2 and 2.
  for (int i = 0; i < bulletNum; ++i) quarters[i] = i % 4;
  engine::RandomShuffle(quarters);
  for (int quarter : quarters) {
    Fire(transform.Position(), engine::RandomFloat(RandomSpeedMin, RandomSpeedMax), DrawAngle(quarter));
    // With RandomDelayMax at 0 there is no wait, and the whole spray leaves in one frame.
    if (RandomDelayMax > 0) co_await engine::Seconds(engine::RandomFloat(RandomDelayMin, RandomDelayMax));
  }
  OnEndAttack.Raise(*this);
}

float RandomProjectile::DrawAngle(int quarter) const {
  const float center = IsUseAngleDynamic ? transform.Angle() - angleDynamic : RandomCenterAngle;
  const float start = center - RandomRangeSize / 2, part = RandomRangeSize / 4;
  if (!EvenlyDistribute) return engine::RandomFloat(start, start + RandomRangeSize);
  // A centre of 180 and a range of 360 start at 0 with parts of 90, so quarter 2 draws from 180 to
  // 270.
  const float from = start + part * static_cast<float>(quarter);
  return engine::RandomFloat(from, from + part);
}

void RandomProjectile::AttackWarning(bool show) { (show ? OnShowAttackWarning : OnHideAttackWarning).Raise(); }

}  // namespace ZD

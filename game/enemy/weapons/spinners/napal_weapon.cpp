#include "game/enemy/weapons/spinners/napal_weapon.h"

#include <algorithm>
#include <numeric>

#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

using engine::RandomFloat;

static const engine::Registered<NapalWeapon> registered;

void NapalWeapon::Fields(engine::FieldList& f) {
  PacingWeapon::Fields(f);
  f("bulletNum", bulletNum)("IsUseAngleDynamic", IsUseAngleDynamic)("angleDynamic", angleDynamic);
  f("RandomCenterAngle", RandomCenterAngle)("RandomRangeSize", RandomRangeSize)("EvenlyDistribute", EvenlyDistribute);
  f("RandomSpeedMin", RandomSpeedMin)("RandomSpeedMax", RandomSpeedMax);
  f("RandomDelayMin", RandomDelayMin)("RandomDelayMax", RandomDelayMax);
  f("MaxScaleBullet", MaxScaleBullet)("TimeScaleBullet", TimeScaleBullet)("aimDelay", aimDelay);
  f("minRandomDistance", minRandomDistance)("maxRandomDistance", maxRandomDistance);
  f("OnShowAttackWarning", OnShowAttackWarning)("OnHideAttackWarning", OnHideAttackWarning);
}

void NapalWeapon::AttackWarning(bool show) {
  PacingWeapon::AttackWarning(show);
  (show ? OnShowAttackWarning : OnHideAttackWarning).Raise();
}

engine::Routine NapalWeapon::Perform() {
  std::vector<int> shells(std::max(bulletNum, 0));
  std::iota(shells.begin(), shells.end(), 0);
  std::vector<float> gaps(shells.size());
  for (float& gap : gaps) gap = RandomFloat(RandomDelayMin, RandomDelayMax);
  SetRest({3, 4, 5}, std::accumulate(gaps.begin(), gaps.end(), 0.0f));
  co_await engine::Seconds(aimDelay);
  for (const float gap : gaps) {
    const auto drawn = shells.begin() + engine::RandomInt(0, static_cast<int>(shells.size()));
    Fling(*drawn);
    shells.erase(drawn);
    if (!shells.empty() && RandomDelayMin >= 0 && RandomDelayMax > 0) co_await engine::Seconds(gap);
  }
}

void NapalWeapon::Fling(int shell) {
  PacingWeapon::PlayFx();
  MaxDistance = RandomFloat(minRandomDistance, maxRandomDistance);
  const float speed = RandomFloat(RandomSpeedMin, RandomSpeedMax);
  engine::ScaleTo(Fire(transform.Position(), speed, Heading(shell)).transform, MaxScaleBullet, TimeScaleBullet);
}

float NapalWeapon::Heading(int shell) const {
  const float middle = IsUseAngleDynamic ? transform.Angle() - angleDynamic : RandomCenterAngle;
  const float range = std::abs(RandomRangeSize), first = middle - range / 2;
  if (!EvenlyDistribute) return first + RandomFloat(0, range);
  const int quarter = shell / std::max(bulletNum / 4, 1);
  return first + std::min((static_cast<float>(quarter) + RandomFloat(0, 1)) * range / 4, range);
}

}  // namespace ZD

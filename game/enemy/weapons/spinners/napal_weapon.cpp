/*
 * After the aiming delay, flings the shells numbered from 0 to bulletNum - 1 in random order, with
 * a speed, a reach and an angle drawn for each. The pauses between them are all drawn before the
 * first shot, because the boss's rest is set from their sum.
 */
#include "game/enemy/weapons/spinners/napal_weapon.h"

#include <algorithm>
#include <numeric>

#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

static const engine::Registered<NapalWeapon> registered;

void NapalWeapon::Fields(engine::FieldList& f) {
  PacingWeapon::Fields(f);
  spread.Fields(f);
  f("bulletNum", bulletNum)("MaxScaleBullet", MaxScaleBullet)("TimeScaleBullet", TimeScaleBullet)("aimDelay", aimDelay);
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
  for (float& gap : gaps) gap = spread.DrawDelay();
  SetRest({3, 4, 5}, std::accumulate(gaps.begin(), gaps.end(), 0.0f));
  co_await engine::Seconds(aimDelay);
  for (const float gap : gaps) {
    // A drawn number is erased after its shot, so none comes twice and none is left out. No pause
    // follows the last one.
    const auto drawn = shells.begin() + engine::RandomInt(0, static_cast<int>(shells.size()));
    Fling(*drawn);
    shells.erase(drawn);
    if (!shells.empty() && spread.HasPauses()) co_await engine::Seconds(gap);
  }
}

void NapalWeapon::Fling(int shell) {
  // PlayFx does nothing in this class, so the base's is named outright to get the effect with each
  // glob.
  PacingWeapon::PlayFx();
  // This overwrites the weapon's own MaxDistance, and has to come before Fire for the new reach to
  // count for this glob.
  MaxDistance = engine::RandomFloat(minRandomDistance, maxRandomDistance);
  const float speed = spread.DrawSpeed();
  const Bullet& glob = Fire(transform.Position(), speed, spread.DrawAngle(shell, bulletNum, transform.Angle()));
  engine::ScaleTo(glob.transform, MaxScaleBullet, TimeScaleBullet);
}

}  // namespace ZD

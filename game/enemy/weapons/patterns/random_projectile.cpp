/*
 * Fires sprays of bullets whose angle, speed and pauses are drawn by chance from a Spread. An
 * attack runs as a routine: it shuffles the shot numbers, then fires them one by one through
 * FireShot. The shot's number, not its turn in the queue, picks the quarter of the range, so the
 * shuffle keeps the spray from sweeping round in order.
 */
#include "game/enemy/weapons/patterns/random_projectile.h"

#include <algorithm>
#include <numeric>

#include "engine/core/object.h"
#include "engine/time/random.h"

namespace ZD {

static const engine::Registered<RandomProjectile> registered;

void Spread::Fields(engine::FieldList& f) {
  f("IsUseAngleDynamic", IsUseAngleDynamic)("angleDynamic", angleDynamic);
  f("RandomCenterAngle", RandomCenterAngle)("RandomRangeSize", RandomRangeSize);
  f("RandomSpeedMin", RandomSpeedMin)("RandomSpeedMax", RandomSpeedMax);
  f("RandomDelayMin", RandomDelayMin)("RandomDelayMax", RandomDelayMax)("EvenlyDistribute", EvenlyDistribute);
}

float Spread::DrawAngle(int shot, int count, float gunAngle) const {
  const float start = (IsUseAngleDynamic ? gunAngle - angleDynamic : RandomCenterAngle) - RandomRangeSize / 2;
  // Below 4 shots count / 4 would be 0, and the next line would divide by it.
  if (!EvenlyDistribute || count < 4) return engine::RandomFloat(start, start + RandomRangeSize);
  // With 10 shots count / 4 is 2: shots 0 and 1 get quarter 0, shots 6 and 7 quarter 3. Shots 8
  // and 9 get quarter 4, which the min below holds at the very end of the range.
  const int quarter = shot / (count / 4);
  return start + RandomRangeSize * std::min((static_cast<float>(quarter) + engine::RandomFloat(0, 1)) / 4, 1.0f);
}

float Spread::DrawSpeed() const { return engine::RandomFloat(RandomSpeedMin, RandomSpeedMax); }
float Spread::DrawDelay() const { return engine::RandomFloat(RandomDelayMin, RandomDelayMax); }

void SprayWeapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  spread.Fields(f);
}

std::vector<int> SprayWeapon::InAnyOrder(int count) {
  std::vector<int> shots(std::max(count, 0));
  std::iota(shots.begin(), shots.end(), 0);
  engine::RandomShuffle(shots);
  return shots;
}

void SprayWeapon::FireShot(int shot, int count, const engine::Vec3& muzzle, float gunAngle) {
  // Drawn in a statement of its own, as C++ leaves open the order in which arguments are worked
  // out.
  const float speed = spread.DrawSpeed();
  Fire(muzzle, speed, spread.DrawAngle(shot, count, gunAngle));
}

void RandomProjectile::Fields(engine::FieldList& f) {
  SprayWeapon::Fields(f);
  f("bulletNum", bulletNum)("OnShowAttackWarning", OnShowAttackWarning)("OnHideAttackWarning", OnHideAttackWarning);
}

engine::Routine RandomProjectile::Spray() {
  OnStartAttack.Raise(*this);
  const std::vector<int> shots = InAnyOrder(bulletNum);
  for (const int shot : shots) {
    FireShot(shot, static_cast<int>(shots.size()), transform.Position(), transform.Angle());
    // The numbers are all different, so comparing with the last one finds the end of the queue,
    // and no pause delays OnEndAttack.
    if (shot != shots.back() && spread.HasPauses()) co_await engine::Seconds(spread.DrawDelay());
  }
  OnEndAttack.Raise(*this);
}

void RandomProjectile::AttackWarning(bool show) {
  SprayWeapon::AttackWarning(show);
  (show ? OnShowAttackWarning : OnHideAttackWarning).Raise();
}

}  // namespace ZD

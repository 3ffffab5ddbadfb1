/*
 * Play starts a routine for each wave at once, and each sleeps until its own turn. A wave then
 * picks guns at random and runs ShotOne for each, which picks among the gun's free spots, puts a
 * hidden charge on each and lights the gun for the length of the warning. The last wave alone
 * calls Complete. Stop ends waves that are still waiting, along with those under way.
 */
#include "game/enemy/ai/skills/line_from_position_skill.h"

#include <algorithm>

#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/explosives/hidden_explosion_bullet.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<LineFromPositionSkill> registered;

constexpr float SPOT_CLEARANCE = 0.2f;

void LineFromPositionSkill::LineFromPosition::Fields(engine::FieldList& f) {
  f("RootPosition", RootPosition)("Angle", Angle);
}

void LineFromPositionSkill::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f.Required("bulletPrefab", bulletPrefab)("GunPostions", GunPostions)("numberOfWave", numberOfWave);
  f("intervalEachWave", intervalEachWave)("timeWarning", timeWarning)("useRandomGun", useRandomGun);
  f("numberGun", numberGun)("numberGunMin", numberGunMin)("numberGunMax", numberGunMax);
  f("useRandomGunDelay", useRandomGunDelay)("randomGunDelayMin", randomGunDelayMin);
  f("randomGunDelayMax", randomGunDelayMax)("gunAngleRange", gunAngleRange)("numberGunStepAngle", numberGunStepAngle);
  f("gunMinimumDistance", gunMinimumDistance)("gunStepDistancing", gunStepDistancing);
  f("numberGunStepDistanceMax", numberGunStepDistanceMax)("layerCantSpawn", layerCantSpawn);
  f("useRandomBullet", useRandomBullet)("numberBullet", numberBullet)("numberBulletMin", numberBulletMin);
  f("numberBulletMax", numberBulletMax)("radiusAttack", radiusAttack)("playerDamageRatio", playerDamageRatio);
  f("layerHit", layerHit)("effectGun", effectGun)("rotateFxGun", rotateFxGun)("scaleFxGun", scaleFxGun);
}

void LineFromPositionSkill::Play() {
  // With nothing to fire it reports completion at once, so whoever waits for OnCompleted is not
  // left hanging.
  if (numberOfWave < 1 || GunPostions.empty()) return Complete();
  for (int idx = 0; idx < numberOfWave; ++idx) Run(ShotWave(idx));
}

engine::Routine LineFromPositionSkill::ShotWave(int idx) {
  const float waveTime = timeWarning + (useRandomGunDelay ? randomGunDelayMax : 0);
  // With the defaults, waves start at 0, 3, 6 and 9 seconds. A random gun delay of up to 1 spreads
  // them to 0, 4, 8 and 12, since the slowest gun is allowed for.
  co_await engine::Seconds((intervalEachWave + waveTime) * static_cast<float>(idx));
  // A copy is shuffled, so the configured order stays as it was.
  std::vector<LineFromPosition> guns = GunPostions;
  engine::RandomShuffle(guns);
  const int count = useRandomGun ? engine::RandomInt(numberGunMin, numberGunMax + 1) : numberGun;
  // When more guns are asked for than exist, the last of the shuffled list fires again: 5 out of 3
  // guns gives that one three turns.
  for (int i = 0; i < count; ++i) Run(ShotOne(guns[std::min<size_t>(i, guns.size() - 1)]));
  if (idx < numberOfWave - 1) co_return;
  // Waits for the longest gun delay and the warning, so completion is not told while a charge of
  // this wave is still in its warning.
  co_await engine::Seconds(waveTime);
  Complete();
}

// The gun is taken by value because this routine outlives the wave's local list.
engine::Routine LineFromPositionSkill::ShotOne(LineFromPosition gun) {
  co_await engine::Seconds(useRandomGunDelay ? engine::RandomFloat(randomGunDelayMin, randomGunDelayMax) : 0);
  std::vector<engine::Vec2> spots = FreeSpots(gun);
  engine::RandomShuffle(spots);
  const int wanted = useRandomBullet ? engine::RandomInt(numberBulletMin, numberBulletMax + 1) : numberBullet;
  // Asking for more spots than are free uses all of them, and a negative number gives none.
  spots.resize(std::clamp(wanted, 0, static_cast<int>(spots.size())));
  if (spots.empty()) co_return;
  for (const engine::Vec2 spot : spots) SpawnHiddenBullet(spot);
  // Has to stay in scope over the wait below, so that the gun is marked for as long as its charges
  // warn.
  const Mark glow(effectGun, transform.ToWorld(gun.RootPosition));
  if (engine::Object* shown = glow.Get()) {
    shown->transform.SetLocalAngle(rotateFxGun + transform.Angle() + static_cast<float>(gun.Angle));
    shown->transform.SetLocalScale(scaleFxGun);
  }
  co_await engine::Seconds(timeWarning);
}

std::vector<engine::Vec2> LineFromPositionSkill::FreeSpots(const LineFromPosition& gun) const {
  const bool fans = numberGunStepAngle > 1;
  // The fan is centred on the gun's angle: a range of 20 in 5 directions gives -10, -5, 0, 5 and
  // 10 degrees around it. The division is in whole degrees, so 4 directions give steps of 6 and
  // end at 8. A single direction goes straight along the angle and avoids dividing by zero.
  const int first = gun.Angle - (fans ? gunAngleRange / 2 : 0),
            step = fans ? gunAngleRange / (numberGunStepAngle - 1) : 0;
  const engine::Vec2 root = transform.ToWorld(gun.RootPosition);
  std::vector<engine::Vec2> spots;
  for (int i = 0; i < numberGunStepAngle; ++i) {
    const engine::Vec2 way = engine::Direction(transform.Angle() + static_cast<float>(first + step * i));
    // The defaults give distances of 1.5, 2 and 2.5. The limit is a float, so 2.5 would also give
    // three steps.
    for (float k = 0; k < numberGunStepDistanceMax; ++k) {
      const engine::Vec2 spot = root + way * (gunMinimumDistance + k * gunStepDistancing);
      // An empty mask means that every spot is free, and the query is skipped.
      if (!layerCantSpawn.bits || !engine::FirstInCircle(spot, SPOT_CLEARANCE, layerCantSpawn)) spots.push_back(spot);
    }
  }
  return spots;
}

void LineFromPositionSkill::SpawnHiddenBullet(engine::Vec2 place) const {
  HiddenExplosionBullet& charge = Utils::Spawn(*bulletPrefab, place);
  charge.SetUp(Damage, playerDamageRatio, radiusAttack, layerHit, Owner.Get());
  // The same time as the gun's mark, set before Shot so that the charge starts with it.
  charge.timeWarning = timeWarning;
  charge.Shot();
}

}  // namespace ZD

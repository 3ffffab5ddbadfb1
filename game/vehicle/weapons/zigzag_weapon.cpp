#include "game/vehicle/weapons/zigzag_weapon.h"

#include "game/units/substats/substats_helper.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<ZigZagWeapon> registered;

void ZigZagWeapon::UpdateStatsWeapon(const std::string& dataWeapon) {
  const Helper::SubStats record = Helper::GetSubStats(dataWeapon);
  maxBulletJumpRange = SubstatsHelper::Number(record, "JumpRange");
  speedBulletJump = SubstatsHelper::Number(record, "SpeedJump");
  percentIncreaseSpeed = SubstatsHelper::Share(record, "IncreaseSpeed");
}

// Without the substat that teaches more, a spark jumps once, with half its strength.
BaseBullet& ZigZagWeapon::GetBullet(const engine::Vec3& place, float angle) {
  auto& bullet = dynamic_cast<ZigzagBullet&>(TankWeapon::GetBullet(place, angle));
  const ZigZagWeapon_Stats& stats = tank->tankStats.zigZagWeapon_Stats;
  const bool knows = stats.maxCounterJump > 0;
  bullet.SetStats({.count = knows ? stats.maxCounterJump : 1,
                   .range = maxBulletJumpRange,
                   .speed = speedBulletJump,
                   .firstDamage = knows ? stats.firstReduceDamage : 0.5f,
                   .nextDamage = stats.damageReduceAfterJump > 0 ? stats.damageReduceAfterJump : 1,
                   .rangeLoss = stats.reduceRangeAfterJump,
                   .speedGain = percentIncreaseSpeed,
                   .keepsCritical = canCritDamageAllJump});
  return bullet;
}

static const SubstatEffect substat({"ZIGZAG_CRITICAL_FIRSTJUMP"}, [](const Helper::SubStats&, const SubstatTarget& t) {
  if (auto* gun = dynamic_cast<ZigZagWeapon*>(dynamic_cast<BaseTank&>(t.vehicle).mainWeapon.Get()))
    gun->canCritDamageAllJump = true;
});

}  // namespace ZD

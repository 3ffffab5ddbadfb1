#include "game/vehicle/weapons/zigzag_weapon.h"

#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/zigzag_bullet.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {

static const engine::Registered<ZigZagWeapon> registered;

void ZigZagWeapon::UpdateStatsWeapon(const std::string& dataWeapon) {
  const Helper::SubStats record = Helper::GetSubStats(dataWeapon);
  maxBulletJumpRange = SubstatsHelper::Number(record, "JumpRange");
  speedBulletJump = SubstatsHelper::Number(record, "SpeedJump");
  percentIncreaseSpeed = SubstatsHelper::Share(record, "IncreaseSpeed");
}

BaseBullet& ZigZagWeapon::GetBullet(const engine::Vec3& place, float angle) {
  auto& bullet = dynamic_cast<ZigzagBullet&>(TankWeapon::GetBullet(place, angle));
  const ZigZagWeapon_Stats& stats = tank->tankStats.zigZagWeapon_Stats;
  bullet.SetStats({.maxCounterJump = stats.maxCounterJump,
                   .radiusRange = maxBulletJumpRange,
                   .speedJump = speedBulletJump,
                   .firstDamage = stats.firstReduceDamage,
                   .nextDamage = stats.damageReduceAfterJump > 0 ? stats.damageReduceAfterJump : 1,
                   .reduceRangeAfterJump = stats.reduceRangeAfterJump,
                   .percentIncreaseSpeed = percentIncreaseSpeed});
  bullet.CanCritDamage_AllJump(canCritDamageAllJump);
  return bullet;
}

static const SubstatEffect substat({"ZIGZAG_CRITICAL_FIRSTJUMP"}, [](const Helper::SubStats&, const SubstatTarget& t) {
  if (auto* gun = dynamic_cast<ZigZagWeapon*>(dynamic_cast<BaseTank&>(t.vehicle).mainWeapon.Get()))
    gun->SetSubstatsZigZag_CritDamage_AllJump();
});

}  // namespace ZD

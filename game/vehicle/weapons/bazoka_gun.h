// Its bullets burst. While it keeps shooting at the same enemy, some burst wider and harder.
#pragma once

#include "game/core/utils/brace_text.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

struct Substats_IncreaseEffect_SameTarget {
  float percentRate = 0, percentDamage = 0, percentRange = 0;
};

class BazokaGun : public TankWeapon {
 public:
  void UpdateSubstats(const Helper::SubStats& record);

  void Init(float bulletSpeed, BaseTank& vehicle) override;
  void ExcuteStatsWeapon_SameTarget(GameUnit& target) override;
  void ResetStatsWeapon_SameTarget(GameUnit* target) override;

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override;

 private:
  Substats_IncreaseEffect_SameTarget substats_effect;
  bool isExcute = false;
};

}  // namespace ZD

// A bullet of the vehicle. A hit runs through all that the vehicle has learned, in a fixed order, and the vehicle hears
// of it. Bullets to the sides and those of waves carry no stats: they do their plain damage.
#pragma once

#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

class BaseTank;
class GameUnit;
struct BulletStats;

class TankBullet : public BaseBullet {
 public:
  virtual void SetSource(BaseTank& vehicle);
  // What the vehicle learns later still reaches it in flight; only critical hits stay as they are now.
  void CopyBulletStats(BaseTank& vehicle);
  void SetBulletStats(const BulletStats& record);  // which must outlast the flight
  void ApplySkillStats();                          // how many units it goes through, by its source
  void Dispose();                                  // forgets source and stats

  virtual void HitUnit(const engine::Collider& struck);  // the unit there, if it can be hurt

  void OnDisabled() override;
  void OnEnter(engine::Collider& other) override;

 protected:
  const BulletStats* Stats() const;
  static GameUnit* Victim(const engine::Collider& struck);  // none when there is nobody to hurt

  // Where kinds differ.
  virtual void AfterTarget() { EndUnlessThrough(); }
  virtual void AfterObstacle() { EndUnlessThrough(); }
  virtual float Sharpness() const { return 1; }  // on its damage and on that of its effects
  virtual bool TakesStrikes(const GameUnit& unit) const;
  virtual bool IsCritical();
  virtual void Execute_ShockStrike(GameUnit& unit, const BulletStats& stats);
  virtual void Execute_PiercingShot(const BulletStats& stats, float& damage);
  virtual void Hurt(GameUnit& unit, float damage);

 private:
  float DamageFor(GameUnit& unit, const BulletStats& stats);
  void Execute_CritDamageRate(GameUnit& unit, float& damage);
  void ExecuteKill(GameUnit& unit, const BulletStats* stats, float damage);
  void ExcuteSubstats(GameUnit& unit, const BulletStats& stats);

  struct Shot {
    engine::Ref<BaseTank> tank, statsOwner;
    const BulletStats* ownStats = nullptr;
    float critRate = 0, critDamage = 0;
    int peircingCount = 0;  // units that it still goes through
  };
  Shot shot;
};

class NormalBullet : public TankBullet {};
class MachineGunBullet : public TankBullet {};
class FlamingGunBullet : public TankBullet {};

}  // namespace ZD

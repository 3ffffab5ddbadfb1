// A fallen soldier, wound up again for the player's side. He runs at the nearest enemy and bites, may win over whom he
// fells, and bursts when his spring has run down.
#pragma once

#include "engine/time/routine.h"
#include "game/vehicle/allies/ally.h"

namespace ZD {

struct ZombieOrders {
  float damage = 0;  // of each bite, and of the burst
  float timeExist = 7;
  bool canToxic = false;       // he may be one who wins others over
  float percentInfection = 0;  // the chance of that
  float rangeExplode = 0;
};

class AllyZombie : public Ally {
 public:
  // One more of the template's kind, on his way.
  static AllyZombie& Raise(const engine::Ref<AllyZombie>& original, const engine::Vec3& place,
                           const ZombieOrders& orders);
  void InitData(const ZombieOrders& given);

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  engine::Routine RunDown();
  GameUnit* GetNearlestTarget();
  void TakeDmgEnemy();

  float timeIntervalBullet = 0.5f;  // between bites
  float radiusTakeDmg = 0.5f;

  struct Hunt {
    ZombieOrders orders;
    engine::Ref<AllyZombie> original;
    engine::LifeRef<GameUnit> prey;
    float reach = 3;  // in which he looks; it grows while he finds nobody
    float timeTmp = 0;
    bool excuting = false;
  };
  Hunt hunt;
};

}  // namespace ZD

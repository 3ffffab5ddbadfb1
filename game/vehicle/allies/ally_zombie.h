// A fallen soldier, wound up again for the player's side. He runs at the nearest enemy and bites, may win over whom he
// fells, and bursts when his spring has run down.
#pragma once

#include "engine/core/event.h"
#include "engine/core/layers.h"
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

// His nose and his teeth.
class AllyZombieAttack : public engine::Component {
 public:
  engine::Event<GameUnit&> toxicZomnbie;  // a bite has felled it

  void Setup(float damage) { life = {.dmgAttack = damage, .reach = firstReach}; }
  void OpenSize();  // he looks a little farther
  GameUnit* GetNearlestTarget() const;
  bool Chew();  // a frame at the prey; true when he has bitten

  void Fields(engine::FieldList& f) override;

 private:
  void TakeDmgEnemy();

  float timeIntervalBullet = 0.5f;  // between bites
  float radiusTakeDmg = 0.5f;
  float firstReach = 2;
  engine::LayerMask layer;  // that he hunts and bites
  struct Life {
    float dmgAttack = 3;
    float reach = 0, timeTmp = 0;
  };
  Life life;
};

class AllyZombie : public Ally {
 public:
  // One more of the template's kind, on his way.
  static AllyZombie& Raise(const engine::Ref<AllyZombie>& original, const engine::Vec3& place,
                           const ZombieOrders& orders);
  void InitData(const ZombieOrders& given);

  using Ally::TakeDamage;
  void TakeDamage(float /*value*/, bool /*needCalculateReduceDamage*/) override { hunt.orders.canToxic = false; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void ChaseZombie();
  void MoveAI(engine::Vec2 goal);
  engine::Routine RunDown();
  void SpawnNew(GameUnit& fallen);

  engine::Ref<AllyZombieAttack> attackWeapon;
  engine::Ref<BaseEffect> effectHit2;  // with the first, as he bursts
  engine::LayerMask layer;             // that his burst hurts

  struct Hunt {
    ZombieOrders orders;
    engine::Ref<AllyZombie> original;
    engine::LifeRef<GameUnit> prey;
    bool excuting = false;
  };
  Hunt hunt;
};

}  // namespace ZD

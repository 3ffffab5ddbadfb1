// The guns of the Bullfrog: torpedoes from its cheeks, fire pots from its back, and rockets that crack into more.
#pragma once

#include "engine/core/layers.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/weapons/boss_gun_controller.h"

namespace engine {
class Animator;
}

namespace ZD {

class QuorrEffectRandom;

// Torpedoes run outwards from HeadWeapon through its launch points, then after the vehicle. The two lists take turns.
class Miniboss17Skill1 : public Boss13GunController {
 public:
  using Points = std::vector<engine::Ref<engine::Object>>;
  Points WeaponPos1, WeaponPos2;
  bool BoldShot2Way = false;  // both lists in each attack
  bool tempWay = true;        // the second comes next
  float TimeBetweenBullet = 0.1f;
  float speedRocketPhaseShot = 4, speedRocketPhaseChase = 4, speedRocketPhaseRush = 4;
  float TimeWaitToChase = 4, TimeChase = 4;

  using Weapon::Attack;
  void Attack() override;
  void AttackNew(const engine::Vec3& point);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Launch(Points points);
};

// Lobs a pot to somewhere near the vehicle. It bursts there, singes, and scatters fire.
class Miniboss17Skill2 : public Boss13GunController {
 public:
  engine::Ref<engine::Object> fxDamage;      // with a QuorrBossKillZone; without it the pot is a dud
  engine::Ref<QuorrEffectRandom> fxDamage2;  // the scattered fire
  engine::Ref<engine::Object> landingMark;
  engine::Vec3 ScaleFxDamage{1, 1, 1};
  float TimeExistFx = 0.5f;
  engine::Ref<engine::Animator> animShot;
  engine::Curve animationCurve;
  float powerUnit = 0.3f;  // height for each unit of the way
  engine::LayerMask Layers;
  engine::Event<> ExplodeEvent;
  float RadiusRandom = 1;       // of the blast and of the fire
  float OffsetMultidamage = 4;  // of the fire

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 private:
  void ShowFxDamage(const engine::Vec3& place);
};

// What a cluster cracks into: a ring of small rockets, or a zigzag ahead.
struct Cluster {
  int quantityMini = 5;
  float angleMini = 360;  // of the whole ring
  float speedMini = 5, timeMini = 0.2f;
  bool CheckSkillNew = false;  // the zigzag
  float angleMiniOffset = 30;  // to each side of it
};

// On a cluster rocket: fires its small ones.
class Miniboss17Skill3MiniRocket : public Boss13GunController {
 public:
  void Setup(GameUnit* ownerNew, float strength, const Cluster& kind);

  using Weapon::Attack;
  void Attack() override { Run(Crack()); }

 private:
  engine::Routine Crack();
  Cluster cluster;
};

// Fires a cluster rocket at where the vehicle is.
class Miniboss17Skill3 : public Boss13GunController {
 public:
  struct Flight {
    float TimeWaitTurnOnCluster = 0.5f, TimeWaitCrack = 2;  // one after the other
    float SpeedMoveUp = 3;
    engine::Curve animationCurve;
    float OffsetContinute = 0.5f;  // how far it slides on
    float RadiusDamage = 1;
    engine::LayerMask layer;
  };
  Flight flight;
  Cluster cluster;
  engine::Ref<engine::Animator> animShot;
  engine::Ref<engine::Object> landingMark;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

// Lands, slides on and bursts. Its cluster cracks on the way, if that is long enough.
class RocketSkill3Miniboss17 : public EnemyBullet {
 public:
  engine::Ref<engine::Object> ClusterBomb;  // shown while it is armed
  engine::Curve animationCurve2;            // of the slide
  engine::Ref<engine::Object> fxExplode;
  engine::Ref<engine::Animator> anim;
  engine::Ref<Miniboss17Skill3MiniRocket> rocketminiWeapon;
  engine::Event<> DespawnEvent;

  void SetUp(const Miniboss17Skill3::Flight& how, const engine::Vec3& aim, const engine::Vec3& slide);
  void SetupMiniRocket(const Cluster& kind) { cluster = kind; }
  void PlayFx() override;
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { ClusterBomb->SetActive(false); }

 private:
  engine::Routine Fly(engine::Vec3 aim, engine::Vec3 slide);
  engine::Routine Arm();

  Miniboss17Skill3::Flight flight;
  Cluster cluster;
};

}  // namespace ZD

// Ropes that soldiers slide down: those that the Rigged Keep throws, and those that hang from the fort's walls.
#pragma once

#include "engine/core/layers.h"
#include "engine/time/ease.h"
#include "game/enemy/weapons/boss_gun_controller.h"

namespace engine {
class Animator;
class LineRenderer;
class Picture;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class Enemy;

// A soldier on the rope. He is only a picture until he has landed.
class JumpScriptControl : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;

  void PlayAnimSlideLeftRight(bool checkRight);
  void PlayAnimJump(bool checkRight);
  void Fields(engine::FieldList& f) override;
};

// Sends riders down a rope. It leaves its parent meanwhile, and so goes on when the rope is gone.
class Miniboss18SpawnerEnemy : public engine::Component {
 public:
  engine::Ref<Enemy> Prefab;
  engine::Ref<JumpScriptControl> PrefabDuDay;
  engine::Ref<Enemy> PrefabSetupEnemy;
  engine::Ref<engine::Object> ParentTran;
  int NumEnemiesOn1Way = 5;
  float TimeBetween = 1;
  int TotalAllEnemy = 100, SumEnemy = 0;  // that may land, and that have
  float powerUnit = 0.3f;                 // the height of the jump
  engine::Curve animationCurve = engine::EEase::Linear;

  // Soldiers take the patrol box of an owner; without one they stay about where they land.
  void Play(engine::Vec2 start, engine::Vec2 end, engine::Vec2 targetJump, bool checkRight, GameUnit* owner = nullptr);
  void SpawnerCrep() { Run(Wave()); }
  void Setup(int numEnemies, float timeBetween);
  void DespawnEnemy();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  struct Way {
    engine::Vec2 StartPos, EndPos, TargetPos;
    bool CheckRight = false;
    engine::Ref<Enemy> Owner;
  };
  engine::Routine Wave();
  static engine::Routine Ride(engine::Ref<Miniboss18SpawnerEnemy> spawner, engine::Ref<JumpScriptControl> rider,
                              Way way);
  void Land(engine::Vec2 place, const Enemy* owner);

  Way way;
  int waves = 0;  // under way
};

// A line from one child to another, which is turned along it.
class TautRope : public engine::Component {
 public:
  engine::Ref<engine::LineRenderer> ThisRenderer;
  engine::Ref<engine::Object> StartPos, EndPos;
  engine::Asset<engine::Picture> Mat1, Mat2;  // the second while it leads to the left

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
};

// Its end flies to a place and strikes there. Soldiers follow, and it is hauled in again.
class RopeStartEndControl : public TautRope {
 public:
  engine::Curve animationCurve = engine::EEase::Linear;
  engine::LayerMask Layers;
  engine::Ref<engine::Object> FxOnMaxDistance, StabWound, landingMark;
  engine::Vec3 OffsetStab;
  float OffsetRandom = 2;   // how far from the end of their slide soldiers land
  float OffsetJump = 0.7f;  // the share of the rope that they slide
  engine::Ref<Miniboss18SpawnerEnemy> Spawner;
  engine::Ref<engine::SpriteRenderer> AnchorSprite;
  engine::Asset<engine::Picture> NormalSpriteAnchor, DoneSpriteAnchor;

  void ShotToTarget(engine::Vec2 Target, float Damage, float RadiusTakeDamage, GameUnit* owner, float ropeSpeed,
                    float timeExist);

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Fly(engine::Vec2 target, float radius);
  void Strike(engine::Vec2 target, float radius);
  float SecondsTo(engine::Vec2 place) const;

  engine::Ref<GameUnit> Owner;
  float speed = 5, DamageTakeInEnd = 0, TimeExist = 5;
};

// One that stays where its map has tied it.
class RopeDefaultEnemyKnife : public TautRope {
 public:
  engine::Ref<engine::Object> JumpPos;
  engine::Ref<engine::Object> VetCam;  // the hole at its end, which never turns
  engine::Ref<Miniboss18SpawnerEnemy> spawner;
  int NumEnemiesOn1Way = 5;
  float TimeBetween = 1;
  bool CheckRight = false;

  void PlaySpawner();

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
};

// Throws a rope from each of its points, away from its HeadWeapon.
class Miniboss18Skill4Spawner : public Boss13GunController {
 public:
  std::vector<engine::Ref<engine::Object>> PosRandom;
  int LoopShot = 2;
  float TimeBetweenLoop = 2;  // before each; at 0 all at once
  float OffsetShotAroundThis = 5, RandomOffset = 1;
  float RadiusTakeDamage = 1, TimeExist = 5;

  void Attack() override { Run(Throws()); }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Throws();
};

}  // namespace ZD

// What the Head Gardener grows.
#pragma once

#include "game/bosses/zone_23/plant_skill.h"
#include "game/enemy/weapons/plants/shoot_corn_weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class GroundEnemy;

// To the first skills of this one enemy, in place of what its table says.
void GiveDamage(Enemy& enemy, size_t skills, float damage);

// A seedbed opens again and again, and bulbs walk out.
class SpawnDoms : public PlantSkill {
 public:
  engine::Ref<GroundEnemy> domsPrefab;
  engine::Ref<engine::Animator> Anim;
  engine::Vec2 pointSpawn;
  float radius = 1;
  int minInterval = 0, maxInterval = 2;  // whole seconds between two
  int numbDomsSpawn = 10;
  float timeUseSkill = 10;  // that it stays closed
  bool canUseSkill = true;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine IEAttack() override;

 private:
  void SendBulb();
};

// A ring of cobs that always turns. Once played it fires for good, and holds its fire only to turn the other way.
class ShootCorn : public PlantSkill, public CornWaves {
 public:
  engine::Ref<ShootCornWeapon> weapon;
  int numbPointShoot = 0;
  engine::Curve AnimationCurve = engine::EEase::Linear;
  float RotateSpeed = 60;
  float intervalSkill = 4, timeChanceRotate = 12, timeStop = 3;
  engine::Ref<engine::Animator> Anim;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Stop() override;  // the waves under way too

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 protected:
  engine::Routine IEAttack() override;

 private:
  void GetWeapon();
  engine::Routine IEChanceRotate();

  std::vector<engine::Ref<ShootCornWeapon>> phase2Weapon;
  bool chanceRotate = true;  // counter-clockwise
  bool stopWait = false;
};

}  // namespace ZD

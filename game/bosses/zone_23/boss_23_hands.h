// What the Head Gardener does with its hands.
#pragma once

#include "engine/time/curve.h"
#include "game/bosses/zone_23/plant_skill.h"

namespace engine {
class Animator;
}

namespace ZD {

// It digs up something heavy, holds it, and throws it at the vehicle. A car stays where it lands; the others burst.
class DropCarSkill : public PlantSkill {
 public:
  enum { CAR, MOTORBIKE, BARREL };

  engine::Curve AnimationCurve = engine::EEase::Linear;
  engine::Ref<engine::Animator> animHandLeft, animHandRight;
  engine::Ref<GameUnit> Car, xeMay, ThungNo;
  engine::Ref<engine::Object> inmageCar, inmageMotor, inmageBarrel;  // as they are held
  engine::Ref<engine::Object> ShootPointLeft, ShootPointRight;       // where
  engine::Ref<engine::Object> ShootSpawnLeft, ShootSpawnRight;       // where they leave the hand
  float timeNem = 0.5f;                                              // that they are held
  engine::Ref<engine::Object> smokeCar, warningObj;
  engine::Vec2 offsetWarning;
  int randomPrefabsMin = CAR, randomPrefabsMax = BARREL + 1;
  bool handLeft = false;
  bool phase2 = false;  // two more follow what bursts
  float radiusRandom = 4;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine IEAttack() override;

 private:
  engine::Routine TakeThrougth(bool left);
  engine::Routine IEAttackPhase2(engine::Vec2 from);
  GameUnit& Throw(int kind, engine::Vec2 from, engine::Vec2 to);
};

// A fan with gaps, laid around one hand and thrown from the other.
class ShootThorn : public PlantSkill {
 public:
  engine::Ref<Bullet> bulletPrefab;
  engine::Curve AnimationCurve = engine::EEase::Linear;
  int bulletNumb = 7, numbSpace = 3;  // places, and how many of them stay empty
  float distance = 8, angleTong = 120, angleOffset = 90;
  float intervalBullet = 0.3f, intervalWave = 0;
  engine::Ref<DropCarSkill> Skill1;         // throws with the hand of the next fan
  engine::Ref<engine::Object> Left, Right;  // a fan goes clockwise from their right axis
  bool handLeft = true, stopSkill = false;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine IEAttack() override;

 private:
  std::vector<engine::Vec2> LayFan() const;
  const engine::Transform& Hand() const { return (handLeft ? Left : Right)->transform; }
};

// A hand digs in, and lines of thorns come up that bend toward the vehicle.
class ThornUnderAttack : public PlantSkill {
 public:
  std::vector<engine::Vec2> pointSpawn;  // three for the first line, three for the others
  engine::Vec2 pointOffset;
  float radius = 2;
  engine::Ref<Bullet> GroundAttack;
  engine::Ref<engine::Animator> AnimLeft, AnimRight;
  float distaceSpawn = 0.1f, intervalSpawn = 2;  // between two thorns
  float timeSpawn = 0.1f;                        // the budget of a line
  int timeUseSkill = 3;                          // lines
  engine::Ref<engine::Object> warningObj, spawnPointLeft, spawnPointRight;
  engine::Ref<engine::Object> Mask;  // hidden meanwhile
  bool handLeft = true;
  bool attackDone = false;  // true while a round runs, that is, while it is not done

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine IEAttack() override;

 private:
  engine::Routine Line(size_t start);
};

}  // namespace ZD

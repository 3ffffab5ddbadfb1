// Armed once, it watches a lane to one side, and sprays it from all its muzzles when the vehicle is there.
#pragma once

#include <string>

#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"

namespace engine {
class Animator;
}

namespace ZD {

class NoWeaponEnemyBullet;

class DetectPlayerRandomAttackSkill : public BaseSkillAction {
 public:
  enum class Direction { Left, Right, Top, Down };

  Direction detectDirection = Direction::Left;
  float detectRadius = 0;  // half the lane's width
  float maxDistance = 8;   // of its bullets; it sees 2 further
  engine::Ref<NoWeaponEnemyBullet> bulletPrefabs;
  std::vector<engine::Ref<engine::Object>> gunTransform;
  std::vector<engine::Ref<engine::Animator>> anim;
  std::string animTrigger;  // their switch, on during an attack
  int waveDelay = 2;        // seconds between attacks
  float waveTime = 2, minInterval = 0.01f, maxInterval = 0.1f;
  float fireAngle = 15;  // the whole cone

  void Play() override { life.active = true; }
  void Stop() override;  // in an attack, it is silent for the rest of this life

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& original) override;
  void OnFrame() override;

 private:
  engine::Routine IEAttack();
  void ShotBullet();
  void SetAttacking(bool on);
  float StartAngle() const;

  struct Life {
    bool active = false, attacking = false;
    float t = 0;  // since the last attack
  };
  Life life;
};

}  // namespace ZD

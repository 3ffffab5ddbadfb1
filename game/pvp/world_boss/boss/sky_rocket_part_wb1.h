// The first world boss's battery: rockets climb out of its tubes, and come down on a grid around it. Each other wave is
// shifted by half a cell, to strike the gaps of the last.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/zones/mark.h"

namespace engine {
class ParticleSystem;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

// Only the look of a rocket: its battery moves it, and does the damage.
class WB1SkyRocket : public engine::Component {
 public:
  void Deactive(float time);  // hidden at once; its smoke has so long to clear

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine GoBack(float time);

  engine::Ref<engine::SpriteRenderer> rocketRenderer;
  engine::Ref<engine::ParticleSystem> smoke;
};

class SkyRocketPartWB1 : public BaseSkillAction {
 public:
  engine::Ref<WB1SkyRocket> bulletPrefabs;
  std::vector<engine::Ref<engine::Object>> Weapons;  // the tubes; each is hidden for a while after its launch
  float bulletFlyHigh = 8, bulletTimeFlyUp = 1.5f, bulletTimeFlyDown = 1.5f;
  float randomAngle = 30;  // within which they dive
  float bulletInterval = 0.3f, waveDelay = 3, endDelay = 3;
  int waveNumb = 4, rowNumb = 10, colNumb = 10;
  float bulletDistance = 2, damageRadius = 1;
  float exploseDelay = 0.2f;  // from the landing to the damage
  engine::Ref<engine::Object> fxGun, fxFlyDown, warningObj, groundMark;
  float warningTime = 0.2f, warningScale = 1, groundMarkScale = 0.7f;

  virtual std::vector<engine::Vec3> GetPosSkill1() const;  // column by column
  bool AttackDone() const { return !attacking; }

  void Play() override { Run(Attack()); }
  void Stop() override;  // with the rockets in the air, and their warnings
  void Kill() override;
  void Fields(engine::FieldList& f) override;

 protected:
  virtual engine::Routine Attack();
  virtual engine::Routine ShotBullet(size_t id, engine::Vec3 endPos);
  virtual engine::Routine CallFxExplose(engine::Vec3 pos, Mark fxWarning);
  virtual void DeadDamageAoe(const engine::Vec3& pos);
  virtual void PlayFx(const engine::Vec3& pos);

 private:
  engine::Routine Reload(size_t id);
  void Scorch(const engine::Vec3& pos);

  bool attacking = false, offsetPos = false;
};

}  // namespace ZD

// The skills of the coal cannon: each hands its numbers to its guns, and fires them together.
#pragma once

#include "game/bosses/zone_14/mini_boss_14_guns.h"
#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class CoalShotSkill : public BaseSkillAction {
 public:
  engine::Ref<CoalShot> weapon;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override { weapon->Shot(); }
  void Stop() override { weapon->Stop(); }

  void Fields(engine::FieldList& f) override;
};

// Play and Stop go through the guns within one call, with no wait between them, and do nothing for
// an empty list. Init is left to the derived skills, whose guns take different numbers.
template <class Gun>
class GunListSkill : public BaseSkillAction {
 public:
  // Each entry must refer to a gun, as Play and Stop call through it directly.
  std::vector<engine::Ref<Gun>> gunList;
  engine::Asset<engine::Sound> gunSfx;

  void Play() override {
    for (const auto& gun : gunList) gun->Shot();
  }
  void Stop() override {
    for (const auto& gun : gunList) gun->Stop();
  }
};

class MiniBoss14BulletSkill : public GunListSkill<MiniBoss14BulletGun> {
 public:
  // Init puts this in place of each gun's own settings.
  MiniBoss14BulletGun::Settings settings;
  float maxDistance = 15;
  engine::Ref<engine::Object> fxGun;
  engine::Vec3 scaleFXGun{1, 1, 1};

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Fields(engine::FieldList& f) override;
};

class MiniBoss14FlameSkill : public GunListSkill<MiniBoss14FlameGun> {
 public:
  // In Init attackTime becomes the guns' shotTime, the seconds a flame lasts, and
  // bulletMaxDistance their MaxDistance.
  float bulletRate = 0.1f, bulletMaxDistance = 4.5f, waveAngle = 30, rotateSpeed = 15, attackTime = 5;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD

// The spider's fangs and its rocket pod.
#pragma once

#include "game/bosses/sighted_gun.h"
#include "game/enemy/bullets/q_shot_bullet.h"

namespace engine {
class SpriteRenderer;
}  // namespace engine

namespace ZD {

// Throws its bullets, and they spin.
class Boss14Skill1GunNormal : public SightedGun {
 public:
  float bulletRotateSpeed = 30;

  void Fields(engine::FieldList& f) override;

 private:
  void OpenFire() override;
  void AttackNew() override;
};

// Opens, and launches looping rockets from its points in turn.
class Boss14Skill5QShot : public SpreadGun {
 public:
  float QuantityQShot = 2, TimeDelayBullet = 0.5f, OffsetWaitToOpenAndClose = 0.5f;
  QShotFlight flight;
  std::vector<engine::Ref<engine::Object>> ListWeaponPos;
  std::vector<engine::Ref<engine::SpriteRenderer>> ListWeaponRender;  // the rocket that waits at each
  engine::Ref<engine::Object> gunEffect, smokeEffect;

  using Weapon::Attack;
  void Attack() override { Run(Salvo()); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { ShowRockets(false); }

 private:
  engine::Routine Salvo();
  void Launch(const engine::Vec3& from);
  void ShowRockets(bool show);
};

// No two bullets look alike.
class Boss14Skill1BulletController : public engine::Component {
 public:
  engine::Ref<engine::Object> icon;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
};

}  // namespace ZD

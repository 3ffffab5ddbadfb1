// Rockets that fall from the sky onto a place they have marked, and stick in the ground there. Their launcher points
// them at it, sets them up, with `bulletSpeed`, and calls Init.
#pragma once

#include "engine/audio/sound.h"
#include "game/enemy/bullets/explosives/fused_bullet.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class RocketDim : public FusedBullet {
 public:
  engine::Ref<engine::Object> FX, SmokeAnchor;  // the trail, and the tail that it comes from
  engine::Ref<engine::Object> ExplosionFXPrefab, AttackWarningPrefab;
  engine::Ref<engine::Animator> icon;  // told "OnGround"
  engine::Ref<engine::SpriteRenderer> iconSprite;
  engine::Asset<engine::Sound> soundExplosion;
  float delayFallDown = 1;  // seconds after the mark
  bool colliderOnFall = false;
  bool rocketOnGround = true;  // else it ends where it lands

  // Of its launcher, called with its number in the salvo. The first comes as it lands, and again at its end.
  engine::Callback<int> OnGround, OnDestroyCallback;
  int tenLuaSoMay = 0;

  void SetDestination(engine::Vec2 position) { destination = position; }
  virtual void Init();
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  static constexpr float ALERT_SCALE = 0.55f;  // for each unit of the blast's radius

  virtual engine::Routine RunBullet();
  engine::Routine FallTo(float height);  // above its destination
  virtual void ShowFall() {}
  virtual void ShowLanding();
  virtual void Burst();
  virtual engine::Vec3 BlastScale() const { return ExplosionFXPrefab->transform.LocalScale(); }

  engine::Vec2 destination;

 private:
  engine::LifeRef<engine::Object> smoke;
  bool hasBurst = false;
};

// Its blast has a damage of its own.
class RocketDimSurvival : public RocketDim {
 public:
  float exploseDamage = 0;

  void SetBlast(float radius, float most);  // of its first ring, with the alert that shows it
  void Explode() override { HurtInRings(exploseDamage); }
  void Fields(engine::FieldList& f) override;
};

// The same, with a dive and an explosion of any size.
class RocketSkyBullet : public RocketDimSurvival {
 public:
  float ScaleFx = 1;
  void Fields(engine::FieldList& f) override;

 protected:
  void ShowFall() override;
  void ShowLanding() override {}
  engine::Vec3 BlastScale() const override { return {ScaleFx, ScaleFx, 1}; }
};

}  // namespace ZD

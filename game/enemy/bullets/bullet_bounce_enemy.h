// The part of a bouncing bomb that strikes. Something else on its object moves it, and widens it to its blast.
#pragma once

#include "engine/audio/sound.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

class BulletBounceEnemy : public Bullet {
 public:
  bool checkScaleDone = false;  // until then every obstacle ends it
  engine::Ref<engine::Object> fxBomb;
  float offsetY = 0;  // of fxBomb
  engine::Asset<engine::Sound> SoundAudio;
  engine::Ref<engine::Object> MainBounceBullet;  // the body that hops
  float timeFxHit = 1;
  engine::Event<> OnWall;

  void SetCollider(float radius);
  void PlaySound() const { engine::PlayOnce(SoundAudio); }
  void PlayFx() override;
  void PlayFxhit();  // at the body

  void ImpactGameUnit(GameUnit& unit) override { Hit(unit); }
  void ImpactObstacle(engine::Collider& obstacle) override;
  void Hit(GameUnit& unit) override;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 private:
  void ShowBlast(engine::Vec2 place, float seconds);
  void Burst();
};

}  // namespace ZD

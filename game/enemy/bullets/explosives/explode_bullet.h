// A small bomb that a burst throws out. It lies where it lands, until it is touched or its time is up.
#pragma once

#include "engine/audio/sound.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/bullet.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class ExplodeBullet : public Bullet {
 public:
  struct Throw {
    float jumpPower = 1;  // the height
    engine::Curve jumpEase;
    float scaleRation = 1.5f;            // its size in the air
    float radiusMin = 1, radiusMax = 2;  // how far from the burst it lands
    float timeRatioDistance = 0.5f;      // seconds for each unit of that, a little less for long ways
    float time2MaxScale = 0.5f;          // the share of its flight in which it grows; it shrinks for the rest again
    float countDown = 0;                 // in place of its own
  };

  float countDownTime = 0;             // seconds that it lies; without end at 0
  engine::Ref<engine::Animator> Anim;  // told "Grounded"
  engine::Ref<engine::SpriteRenderer> spriteRenderer;
  engine::Ref<engine::Object> DestroyedMarkPrefab;
  engine::Asset<engine::Sound> soundExplosion;

  void ThrowBullet(const Throw& how, engine::Vec2 positionExplode);
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFar() override {}

 private:
  engine::Routine Fly(Throw how, engine::Vec2 landing, float seconds);
  void SetLanded(bool landed);
};

}  // namespace ZD

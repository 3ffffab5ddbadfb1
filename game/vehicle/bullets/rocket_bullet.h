// A turret's rocket. It flies to a point or after a unit, turning ever faster, and bursts there.
#pragma once

#include "engine/audio/sound.h"
#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

class GameUnit;

class RocketBullet : public BaseBullet {
 public:
  void SetDestination(engine::Vec2 point);
  void SetDestination(GameUnit& unit);

  void Init(float damage, float speed) override;
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnEnter(engine::Collider& other) override;

 private:
  bool Minds(const engine::Collider& other) const;

  float RotationSpeed = 720;          // degrees a second, at first
  float DestroyDeltaDistance = 0.1f;  // squared: so near it has arrived
  engine::Asset<engine::Sound> soundExplosion;
  engine::LifeRef<GameUnit> target;
  engine::Vec2 destination;
  float age = 0;
};

}  // namespace ZD

// The gun on the truck's roof. It shoots at who came first into its circle; range and rate stand in the escort's table.
#pragma once

#include <vector>

#include "engine/core/object.h"

namespace engine {
class CircleCollider;
class Skeleton;
}  // namespace engine

namespace ZD {

class BaseWeapon;
class GameUnit;

class PayloadAttack : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnFrame() override;

 private:
  void Attack();

  engine::Ref<GameUnit> owner;
  engine::Ref<engine::Skeleton> anim;
  engine::Ref<BaseWeapon> weapon;
  engine::Ref<engine::CircleCollider> circleCollider2D;
  float damage = 0, bulletSpeed = 0;

  std::vector<engine::LifeRef<GameUnit>> listTarget;
  float bulletDelayTime = 1, timer = 0;  // seconds between shots, and until the next
};

}  // namespace ZD

// An enemy that stands still and takes what the vehicle shoots at it: for tests.
#pragma once

#include "engine/core/layers.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "game/units/enemy.h"

namespace ZD {

struct TestTarget : Enemy {
  TestTarget() {
    typePirotity = ETypePirotity::Enemy;
    unitType = EEnemyType::Human;
    InforType = EInforTypeChoice::ENEMY;
  }
  bool IsEnemy() const override { return typePirotity == ETypePirotity::Enemy; }
  void Despawn(float) override {}  // it stays to be asked
  float Lost() const { return HP() - CurrentHp(); }

  static TestTarget& Stand(engine::World& world, engine::Vec2 place, float hp = 1000) {
    engine::Object& object = world.Create("Target", nullptr, place);
    object.SetLayer(engine::LayerNumber("ENEMY"));
    auto& collider = object.Add<engine::CircleCollider>();
    collider.SetRadius(0.3f);
    collider.SetTrigger(true);
    TestTarget& target = object.Add<TestTarget>();
    target.unitAttribute.Install(hp, 0, 0);
    target.HitCollider2D = collider;
    return target;
  }
};

}  // namespace ZD

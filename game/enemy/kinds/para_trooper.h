// Floats down onto a point below a growing shadow, and hands that point to who sent it: there the real unit appears.
#pragma once

#include <functional>

#include "game/units/enemy.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class ParaTrooper : public Enemy {
 public:
  engine::Ref<GameUnit> Unit;  // the template of who appears, and how far from the point
  engine::Vec3 SpawnOffset;
  engine::Ref<engine::Animator> Anim;  // "Idle" and "Land"
  engine::Sorting sky{"Flying_Enemy", 99}, land{"Objects", 1};
  bool CanBeAttackOnFall = true;
  float landingAnimTime = 1;
  std::function<void(ParaTrooper&)> OnEndLanding;

  engine::Ref<engine::SpriteRenderer> shadowPrefab;
  engine::Vec3 shadowOffset;
  float startShadow = 0, endShadowe = 1;
  engine::Vec3 startShadowScale{1, 1, 1}, endShadowScale{1, 1, 1};

  // Falls from `height` above the point, at its move speed.
  void Go(const engine::Vec3& point, const engine::Vec3& height, std::function<void(ParaTrooper&)> landed);
  void Go(const engine::Vec3& point, float height, std::function<void(ParaTrooper&)> landed) {
    Go(point, {0, height}, std::move(landed));
  }

  using Enemy::Attack;
  void Attack(std::function<void()> done, int level = -1) override;  // with all its guns; it never says that it is done

  void Fields(engine::FieldList& f) override;
  void OnFrame() override { Aim(); }
  void OnDisabled() override;

 private:
  void Aim();
  void BeOpen(bool toAttacks);
  engine::Routine Land(std::function<void(ParaTrooper&)> landed);
  engine::LifeRef<engine::SpriteRenderer> shadow;
};

}  // namespace ZD

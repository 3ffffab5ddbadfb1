// Knows the living units inside its circle, and draws that.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class CircleCollider;
class LineRenderer;
}  // namespace engine

namespace ZD {

class GameUnit;

class WeaponRange : public engine::Component {
 public:
  int segments = 50;
  float radius = 0.5f;
  engine::Ref<engine::CircleCollider> collider2D;  // both on its object unless said
  engine::Ref<engine::LineRenderer> line;
  int frameCount = 2;  // in one of so many frames it looks who is gone
  bool hasTarget = false;

  bool CanAttack(const GameUnit& unit) const;
  void SetRange(float value);
  void IncreaseRange(float percent);  // all that was ever added, on top of the range as it is
  void InitCricle();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;
  void OnDisabled() override { units.clear(); }
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;

 private:
  std::vector<engine::LifeRef<GameUnit>> units;
  float valueBuffRange = 0;
};

}  // namespace ZD

// A helper on foot. Nothing hurts it, and enemies don't go for it.
#pragma once

#include <optional>

#include "game/units/game_unit.h"

namespace engine {
class Animator;
class PathAgent;
}  // namespace engine

namespace ZD {

class BaseEffect;

class Ally : public GameUnit {
 public:
  void TakeDamage(float /*value*/, bool /*needCalculateReduceDamage*/) override {}
  void TakeDamage(float /*value*/, GameUnit* /*owner*/) override {}
  void Hide();  // with a puff, back to its pool

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  void WalkTo(engine::Vec2 goal);  // in this frame: straight where nothing is in the way, else by a path
  void Stand();
  void Face(engine::Vec2 point);
  engine::Vec2 Place() const { return transform.Position(); }

  engine::Ref<engine::Animator> anim;  // with the number Speed and the state Attack

 private:
  void EndPath();

  float MoveSpeedAlly = 3;
  engine::Ref<engine::PathAgent> seeker;
  engine::Ref<BaseEffect> effectHit;
  engine::Vec3 sizeFx{1, 1, 1};
  std::optional<engine::Vec2> sought;  // the end of the path that it is on
};

}  // namespace ZD

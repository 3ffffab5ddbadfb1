// A helper on foot. Nothing hurts it, and enemies don't go for it.
#pragma once

#include <vector>

#include "engine/core/answer.h"
#include "engine/time/tween.h"
#include "game/units/game_unit.h"

namespace engine {
class Animator;
}

namespace ZD {

class BaseEffect;

class Ally : public GameUnit {
 public:
  void TakeDamage(float /*value*/, bool /*needCalculateReduceDamage*/) override {}
  void TakeDamage(float /*value*/, GameUnit* /*owner*/) override {}
  void Hide();                         // with a puff, back to its pool
  void SetDirection(float direction);  // above 0 up the screen

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 protected:
  using Path = std::vector<engine::Vec2>;  // the corners ahead

  // One walk at a time: each of these gives up the last, and the way that was asked for.
  void FindPath(engine::Vec2 goal, engine::Reply<const Path&> found);  // it may end short of the goal, or be empty
  engine::Tween Walk(const Path& path);
  engine::Tween Walk(engine::Vec2 goal, float seconds);
  void Stand();
  bool IsUnderWay() const { return request || !tween.IsDone(); }

  engine::Vec2 TurnAhead();  // once a frame; answers the step that it has made since
  void Face(engine::Vec2 point);
  engine::Vec2 Place() const { return transform.Position(); }
  void PlayFx(const engine::Ref<BaseEffect>& effect) const;

  engine::Ref<engine::Animator> anim;  // with the states Idle, Run and Attack

 private:
  void GiveUpWalk();
  engine::Tween Begin(engine::Tween walk);

  float MoveSpeedAlly = 3, turnSpeed = 900;
  engine::Curve curveMove;
  engine::Ref<BaseEffect> effectHit;
  engine::Vec3 sizeFx{1, 1, 1};

  engine::Tween tween;
  int request = 0;  // for a path
  engine::Vec2 prePos;
};

}  // namespace ZD

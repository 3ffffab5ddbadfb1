// Goes straight to its point, at an even speed. Also the base of movers that make a path of their own.
#pragma once

#include "engine/time/tween.h"
#include "game/enemy/ai/movers/enemy_mover.h"

namespace ZD {

class PathMover : public EnemyMover {
 public:
  bool FollowPath = true;  // looks where it goes, for kinds that turn

  // A new speed holds at once, also on the way.
  void SetMoveSpeed(float speed) override;
  void SetRotationSpeed(float speed) override;
  void Go(const engine::Vec3& position) override;
  void Stop() override;
  void Pause() override;
  void Resume() override;

  void Fields(engine::FieldList& f) override;

 protected:
  void GoBy(const engine::Vec3& position, const engine::Curve& ease);
  void Arrive();
  engine::Tween moveTweener;
};

}  // namespace ZD

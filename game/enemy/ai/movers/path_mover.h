// Goes straight to its point, at an even speed. Also the base of movers that make a path of their own.
#pragma once

#include <vector>

#include "engine/time/tween.h"
#include "game/enemy/ai/movers/enemy_mover.h"

namespace ZD {

class PathMover : public EnemyMover {
 public:
  bool FollowPath = true;    // looks where it goes, for kinds that turn
  bool AroundStart = false;  // its paths lie around the place where it appeared, not in the world

  // A new speed holds at once, also on the way.
  void SetMoveSpeed(float speed) override;
  void SetRotationSpeed(float speed) override;
  void Go(const engine::Vec3& position) override;
  void Stop() override;
  void Pause() override;
  void Resume() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 protected:
  void GoBy(const engine::Vec3& position, const engine::Curve& ease);
  engine::Tween& Follow(const std::vector<engine::Vec3>& points, bool curved);
  engine::Tween& Follow(const std::vector<engine::Vec3>& points, engine::EPath kind, float lookAhead = 0);
  std::vector<engine::Vec3> InWorld(std::vector<engine::Vec3> points) const;
  void Arrive();
  void GoOnAnew();

  engine::Vec3 originalPos;  // where it appeared
  engine::Tween moveTweener;

 private:
  void KeepPace();

  engine::Tween followed;  // the last way of Follow
  float plannedSpeed = 1;
};

}  // namespace ZD

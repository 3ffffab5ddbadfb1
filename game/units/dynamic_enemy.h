// An enemy that its behaviour tree can send somewhere.
#pragma once

#include "game/units/enemy.h"

namespace ZD {

class DynamicEnemy : public Enemy {
 public:
  engine::Event<DynamicEnemy&> OnTargetReached;  // of flying ones
  bool MoveDone = false;                         // the last move has ended

  virtual void SetSearchInfo(bool /*canSearch*/, float /*rate*/) {}
  virtual void Patrol(bool /*random*/) {}
  virtual void Stop() {}
  virtual void MoveTo(const engine::Vec3& /*position*/) {}
  virtual bool EnableRotation() const { return enableRotation; }
  virtual void SetEnableRotation(bool on) { enableRotation = on; }

 private:
  bool enableRotation = false;
};

}  // namespace ZD

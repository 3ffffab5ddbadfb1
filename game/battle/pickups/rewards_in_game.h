// Something on the ground that the vehicle collects: it hops out of a wreck, settles, comes flying once the vehicle is
// near, and is credited when it arrives. Each kind says what that means.
#pragma once

#include <cmath>

#include "game/effects/base_effect.h"

namespace engine {
class Curve;
}

namespace ZD {

// From how far the vehicle draws things to itself in this battle.
namespace PickupRange {
inline constexpr float REACHED = 0.5f;
bool IsOnWater();
float WithTalent(float range);
float Usual();  // twice as far on water, and with the talent
}  // namespace PickupRange

class RewardsInGame : public BaseEffect {
 public:
  float distance = 3;    // from which it comes, outside of battles
  float moveSpeed = 10;  // units per second

  void ComeFromAnywhere() { tempDistance = INFINITY; }
  bool ComesFromAnywhere() const { return tempDistance == INFINITY; }
  // The battle ends: what flies to the vehicle, or is about to, arrives at once.
  static void BringIn();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStep() override;
  void OnDisabled() override;

 protected:
  virtual void Excute() = 0;                                                                        // the credit
  void JumpTo(const engine::Vec3& target, float height, float seconds, const engine::Curve& ease);  // and settles there
  // A little way off, by chance: at most so far to either side, so far down and so high. It can be fetched there.
  void JumpAside(float aside, engine::Vec2 down, engine::Vec2 height);

  float tempDistance = 0;  // from which it comes

 private:
  engine::Vec2 Way() const;  // to the vehicle
  void Arrive();
  bool isFollowing = false, completeAnimation = false;
};

}  // namespace ZD

// A ring of spectators round a ring master. It stands open toward the vehicle, comes down over it, and closes behind
// it; when one of them falls, the others move up.
#pragma once

#include <vector>

#include "game/enemy/formations/line_up.h"

namespace ZD {

// On each of them. Who stands less than half as far from the leader as the others dances round him instead.
class RingLineUp : public EnemyLineUp {
 public:
  bool IsOn() const;  // the wave that runs round the ring has reached him
  float Radius() const { return radius; }
  void StepTo(engine::Vec2 place);

 protected:
  void OnJoined() override;
  void MoveTo(GameUnit& /*leaderUnit*/) override {}
  void OnDone(GameUnit& /*leaderUnit*/) override {}

 private:
  float radius = 0;  // from the leader, as they were set out
};

// On the leader, from when the first of them joins him.
class Ring : public engine::Component {
 public:
  void Join(RingLineUp& guest);
  engine::Vec2 Middle() const { return middle; }

  void OnFrame() override;

 private:
  void ComeOverTheVehicle();
  // Evenly, but for an opening, in degrees, at a bearing.
  void Stand(std::vector<RingLineUp*> row, engine::Vec2 around, float gap, float at) const;

  std::vector<engine::LifeRef<RingLineUp>> guests;
  engine::Vec2 middle;
  float radius = 0, opening = 0, mouth = 0, dance = 0, untilStep = 0;
};

}  // namespace ZD

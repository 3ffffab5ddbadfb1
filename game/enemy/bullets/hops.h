// The way of a ball that bounces: a chain of arcs, ever faster. Knocked off that, it glances from the wall ahead and
// slides for a moment.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/physics/query.h"

namespace ZD {

class Hops {
 public:
  std::vector<float> OffsetCoefficient{0, 1};  // where it touches the ground, as shares of the whole way
  float TimeForBounce = 1;                     // how much of an arc is a hop
  float Width = 0.5f;                          // the bulge
  float SpeedBounce = 1, HeSoSpeed = 1;        // how its pace grows, and a factor on that pace
  float SpeedVaCham = 2, TimeTonTai = 1;       // of the slide
  engine::LayerMask layer;                     // walls
  int nReflections = 2;                        // an odd number slides straight on

  void Begin(engine::Vec2 from, engine::Vec2 to);
  void Move(engine::Transform& body);  // each frame
  void MakeFor(engine::Vec2 to);       // from where it touches the ground now, with the hops that are left
  void KnockOff() { way.controller = false; }
  void SlideAnew() {
    KnockOff();
    way.slid = 0;
  }

  int StatusPos() const { return way.hopsDone; }
  bool IsKnockedOff() const { return !way.controller; }
  bool IsOver() const;
  engine::Vec2 WallAhead() const { return way.wall; }  // the way's end, until a wall is seen

  void Fields(engine::FieldList& f);

 private:
  engine::Vec2 Point(int index) const;
  void Hop(engine::Transform& body);
  void Probe(engine::Vec2 place);

  struct Way {
    engine::Vec2 from, to, wall, inDirection;
    int hopsDone = 0;
    float progress = 0, pace = 0, slid = 0;
    bool controller = true;  // it keeps to its chain
  };
  Way way;
};

}  // namespace ZD

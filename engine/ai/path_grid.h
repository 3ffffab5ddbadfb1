// Where units can walk: the map's ground in small cells, free or blocked by its colliders. Asked for a path,
// it answers on one of the next frames, so that hundreds at once cost no frame.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/answer.h"
#include "engine/core/layers.h"
#include "engine/core/math.h"

namespace engine {

class World;

struct PathGridSettings {
  Box area;            // of the whole map
  LayerMask blocking;  // whose solid colliders stop units
  float cell = 0.5f;
  float clearance = 0.3f;  // how far a unit's middle stays away from what blocks
};

// The corners to walk to, one after another, without the start. Empty when there is no grid or nothing is free.
struct PathAnswer {
  std::vector<Vec2> corners;
  bool reachesGoal = false;  // false: the corners lead as near as one can get
};

// A part of the world: World::Current().Part<PathGrid>().
class PathGrid {
 public:
  explicit PathGrid(World& world);
  ~PathGrid();

  // Builds the grid bit by bit: call Scan until it answers 1. Begins anew when it is running already.
  void Begin(const PathGridSettings& settings);
  float Scan();                                    // a share of the work; answers how much is done, 0 to 1
  void ScanAll(const PathGridSettings& settings);  // in one go
  void Clear();

  bool Exists() const;  // there is a finished grid
  bool IsScanning() const;

  // Something that blocks came, went or moved there. Many boxes of one frame are looked at once, before the
  // next path is searched.
  void Update(const Box& area);

  bool IsFree(Vec2 point) const;
  // The free point nearest to this one; the point itself when none is near or there is no grid.
  Vec2 NearestFree(Vec2 point) const;
  // The nearest free point to which a way leads from there.
  Vec2 NearestReached(Vec2 point, Vec2 from) const;
  bool IsStraightFree(Vec2 from, Vec2 to) const;

  // Answers with the input of a later frame, in the order asked. 0 is no request. Who comes out of a wall does so on
  // the side of his goal, any other where the nearest free place is.
  using Answer = Reply<const PathAnswer&>;
  int Find(Vec2 from, Vec2 to, Answer answer, bool comesOut = false);
  void Cancel(int request);

 private:
  struct Inside;
  std::unique_ptr<Inside> inside;
};

}  // namespace engine

// Beside a spawner: whom it lets out joins a ring that turns, and lightning runs from each to the next. One place is
// free, and so is that of whoever falls: there the ring is open, and the gap goes round with it. The last two let go.
#pragma once

#include <vector>

#include "engine/core/object.h"

namespace ZD {

class DynamicEnemy;
class GameUnit;
class LightningFXRaylight;

class Circuit : public engine::Component {
 public:
  engine::Ref<LightningFXRaylight> lightning;
  float radius = 2.2f;
  float turn = 45;   // degrees a second; below 0 it goes the other way round
  float pace = 0;    // units a second: it comes over the vehicle, open toward it until it is inside
  engine::Vec3 way;  // or it rolls there and back
  int outside = 0;   // so many who come first don't join: a leader, who stands in the middle

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;
  void OnDisabled() override { LetGo(); }

 private:
  struct Post {
    engine::LifeRef<DynamicEnemy> soldier;
    engine::LifeRef<LightningFXRaylight> line;  // to the next one
    float charged = 0;                          // seconds
  };
  void Join(GameUnit& unit);
  void Step();
  void Roll();
  void Connect(Post& post, const DynamicEnemy* next);
  void LetGo();

  bool IsChasing() const { return pace > 0 && way == engine::Vec3(); }
  engine::Vec2 PlaceOf(size_t post) const;
  float Share() const { return 360 / static_cast<float>(posts.size()); }  // of the ring, in degrees

  std::vector<Post> posts;
  engine::Vec2 middle;
  float bearing = 0, untilStep = 0;
  int came = 0;
  bool isBack = false, isRound = false;  // on its way back; round the vehicle
};

}  // namespace ZD

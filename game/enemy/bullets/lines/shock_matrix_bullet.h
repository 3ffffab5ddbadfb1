// Pylons that jump onto a ring, and lightning from each to its middle. Shooting them breaks it down: three make a star
// again, two a single line, and the last one falls by itself. It ends with its owner, too.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "game/enemy/bullets/missile.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

class LightningFXRaylight;
class Obstacle;

// On a circle, in the order of a fan that begins at the right, and whole degrees apart.
std::vector<engine::Vec3> NPointAroundPlayer(int count, const engine::Vec3& center, float radius);

class ShockMatrixBullet : public engine::Component, public Missile {
 public:
  engine::Ref<Obstacle> obstaclePrefabs;  // the pylon: its first child has the picture and the animator
  engine::Ref<LightningFXRaylight> prfFXLightning;
  engine::Ref<engine::Object> rootLight;  // the middle
  engine::Ref<engine::Object> wayMark;    // a unit long; it lies below each line, and before the first ones
  float radiusLine = 0.2f, timeDPS = 0.5f;

  // Its weapon says these.
  float radius = 3, damageDPS = 10, delayAppear = 1;
  float BulletSpeed = 1, PowerUnit = 0;  // of the jumps; how high for each unit of their length
  engine::Curve AnimationCurve;
  engine::LayerMask layerDealDamage;
  std::vector<engine::Ref<engine::Object>> listStarPos;  // where each pylon starts
  int totalLight = 0;                                    // pylons that it waits for

  void SetOwner(GameUnit* unit);
  GameUnit* Shooter() const override { return owner.Get(); }
  void Shot();

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void Throw(engine::Vec2 from, engine::Vec2 to);
  void RegisterPoint(Obstacle& pylon);
  void DiePoint(GameUnit& pylon);
  void UpdateSkill();
  engine::Routine Appear();
  void DrawStar();
  engine::Routine Spark(engine::Ref<engine::Object> end, engine::Ref<engine::Object> center);
  Mark MarkWay(engine::Vec2 from, engine::Vec2 to) const;
  void Collapse();
  void HideLines();

  std::vector<engine::LifeRef<Obstacle>> listPoint;  // that stand
  std::vector<engine::LifeRef<LightningFXRaylight>> listFxLightning;
  engine::LifeRef<GameUnit> owner;
  bool hasOwner = false;
};

}  // namespace ZD

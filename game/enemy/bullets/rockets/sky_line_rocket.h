// One rocket of a barrage: it marks its place, flies there, and sticks in the ground until its launcher sets it off.
// Its picture looks to the right.
#pragma once

#include "game/enemy/bullets/rockets/rocket_dim.h"

namespace ZD {

class SkyLineRocket : public RocketDim {
 public:
  float exploseRadius = 1;      // of its first ring
  float playerDamageRatio = 1;  // the vehicle's share of the blast
  engine::Ref<engine::Object> groundDunePrefabs;
  engine::Vec3 duneOffset;
  engine::Ref<engine::SortingGroup> sortingGroup;
  bool goExplose = false;  // the order to burst, which waits for its landing

  void ShotBullet(engine::Vec2 posToGo, float flyTime, float angleOnGround, float warningTime,
                  engine::Callback<SkyLineRocket&> callback);

  engine::Routine CountDown() override;
  void Explode() override;
  void Hit(GameUnit& /*unit*/) override {}  // a touch sets it off, and only the blast hurts
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  engine::Routine Fly(float flyTime, float angleOnGround, float warningTime, engine::Callback<SkyLineRocket&> landed);
  void Drop();

  engine::LifeRef<engine::Object> groundDune;
  bool explosed = false;
};

}  // namespace ZD

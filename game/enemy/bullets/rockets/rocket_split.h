// A falling rocket that breaks up high above its mark, into a ring of small ones that steer.
#pragma once

#include "game/enemy/bullets/rockets/rocket_dim.h"

namespace ZD {

class Rocket;

class RocketSplit : public RocketDim {
 public:
  float heightSplit = 3;
  engine::Ref<Rocket> rocketPrefab;
  int numRocket = 6;
  float radiusSplit = 1.5f;  // of the ring where they come down
  engine::Asset<engine::Sound> soundSplit;
  engine::Ref<engine::Object> splitEffect;
  engine::Vec3 offsetFx, scaleFx{1, 1, 1};  // where on it they begin, and the effect's size

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine RunBullet() override;
  void Burst() override {}

 private:
  void Release(const engine::Vec3& from, engine::Vec2 to);
};

}  // namespace ZD

// Oil on the ground. Who drives into a big pool leaks a trail of small ones, and what has the layer FIRE lights them:
// the fire runs through all pools of a kind that touch.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/layers.h"
#include "engine/core/math.h"
#include "engine/time/tween.h"
#include "game/core/sole.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class OilFire;

class OilPool : public engine::Component {
 public:
  engine::LayerMask oilLayer;  // what lights it, and where it looks for other pools
  engine::Ref<engine::SpriteRenderer> icon;
  float distanceFx = 0.3f;  // its fire spreads so far, and no two flames stand nearer
  float timeAppear = 1, timeAlive = 7, timeFade = 2, timeBurn = 7;

  void Burn();
  bool IsBurning() const { return burning; }
  bool PlayingFx() const { return playingFx; }
  void SetOil(float disFx, float alive, float burn);

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnEnter(engine::Collider& other) override;

 protected:
  using Fires = std::vector<engine::Ref<OilFire>>;
  virtual const Fires& FirePrefabs() const = 0;  // of the registry, which is there

 private:
  std::vector<engine::LifeRef<OilPool>> Neighbours() const;
  void SpawnFx();
  engine::Routine Appear();
  engine::Routine DryUp(float after);

  bool burning = false, playingFx = false;
};

class OilZ22 : public OilPool {
  const Fires& FirePrefabs() const override;
};

class BigOilZ22 : public OilPool {
  const Fires& FirePrefabs() const override;
};

// Hangs on the vehicle, and drips while that moves.
class OilTrailComponenetZ22 : public engine::Component {
 public:
  float distanceSpawn = 0.1f, timeAlive = 7;

  void StartTrail();  // its time begins anew
  void SpawnOil();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Leak();
};

// Makes the vehicle that touches it leak.
class BigOilInteractiveBullet : public engine::Component {
 public:
  void OnEnter(engine::Collider& other) override;
};

// What oil is made of in this battle. Without it nothing leaks, and pools burn without a flame.
class MiniBoss22OilController : public engine::Component {
 public:
  static inline Sole<MiniBoss22OilController> Instance;

  std::vector<engine::Ref<OilZ22>> SmallOilPrefabs;  // all of them with each drop
  std::vector<engine::Ref<OilFire>> FirePrefabs, MiniFire;
  engine::Ref<OilTrailComponenetZ22> OilTrailPrefab;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }
};

}  // namespace ZD

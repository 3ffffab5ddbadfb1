// Small things that arenas and their units do when an event tells them to.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"

namespace ZD {

class GameUnit;

// The camera rests on a boss, sweeps down from it, and goes back to whom it followed.
class CamBoss : public engine::Component {
 public:
  engine::Ref<engine::Object> transToGo;  // what the camera follows meanwhile; it stays where the sweep ends
  float timeStopInBoss = 1.5f, distanceMoveCam = 3, speedMoveCam = 1;
  engine::Curve animationCurve;

  void StartCam();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { GiveBack(); }

 private:
  engine::Routine Sweep();
  void GiveBack();

  engine::Ref<engine::Object> TargetCam;
  engine::Vec2 offsetCam;
};

// Leaves a trail while its owner lives; none while it is switched off.
class WormMoveDownGround : public engine::Component {
 public:
  engine::Ref<engine::Object> trailThorn;
  engine::Ref<GameUnit> Owner;
  float distanceSpawn = 0.1f;

  void Go();
  void SpawnOil();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine LayTrail();
};

// Fires that can be put out: their pictures shrink, and before those are gone they stop burning.
class FireController : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Object>> imageFire, Fire;

  void TurnOffFire();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  engine::Routine PutOut();
};

// Its unit falls when the vehicle touches the trigger beside this.
class AOE_Impat : public engine::Component {
 public:
  engine::Ref<GameUnit> unit;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
};

}  // namespace ZD

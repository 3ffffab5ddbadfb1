// One track beside the circus train. With `phase1` each shot sends a carriage down it, the first behind an engine.
// Without, a loaded train rolls in, throws barrels across the ring from all wagons but one, and leaves.
#pragma once

#include <vector>

#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/enemy/weapons/weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class AOEUnit;

class TrainAttackWeapon : public Weapon {
 public:
  bool phase1 = true;
  bool attackDone = false;  // the loaded train has left
  bool tauLeft = true;      // the track lies left, and barrels fly right

  engine::Ref<engine::Object> DauFake, ToaFake;  // engine and carriage, which run by themselves
  engine::Vec3 offsetSpawnDauTau, offsetSpawnToaTau;

  engine::Ref<engine::Object> Train;
  engine::Ref<engine::Collider> colliderPush;         // solid while it rolls in
  std::vector<engine::Ref<engine::Object>> ToaTau;    // its wagons
  std::vector<engine::Ref<engine::Animator>> gheDay;  // its throwers
  float distanMovePhase2 = 10;
  engine::Curve animationCurve;

  engine::Ref<AOEUnit> thungNo;  // the barrel
  engine::Ref<engine::Object> shadow, Warning;
  engine::Vec3 offsetSpawn;
  float distanThungNo = 7, power = 7, duration = 3, speedShadow = 3;  // of its throw
  float distacnceInGround = 5, speedInGround = 4;                     // of its roll
  engine::Curve CurveThunNo, CurveDrop;

  void Attack() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnDisabled() override;

 private:
  void SendCarriage();
  engine::Routine IEPhase2();
  void Load();
  engine::Routine ShotThungNo();
  void Throw(AOEUnit& barrel);
  engine::Routine OnDistance();
  engine::Routine GOFinish();
  engine::Tween RollDown(engine::Transform& moved, float distance) const;
  engine::Vec3 Side() const { return {tauLeft ? 1.0f : -1.0f, 0}; }

  engine::Vec3 pointStart;
  bool spawnDauTau = true;
  std::vector<engine::LifeRef<AOEUnit>> listthung;
};

}  // namespace ZD

// Small moves of particular soldiers: standing up, bailing out of a wreck, raising a shield.
#pragma once

#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"

namespace engine {
class Animator;
class Collider;
}  // namespace engine

namespace ZD {

class Enemy;
class GroundEnemy;

// A sniper who lies where nothing hits him, until he stands up and takes out his gun.
class Soldier_Sniper_1 : public engine::Component {
 public:
  engine::Ref<engine::Animator> anim;  // "StandUp"
  engine::Ref<engine::Object> gGun;
  engine::Ref<engine::Collider> col;
  float timeStandUp = 1;
  bool isStandUp = false;
  engine::Event<> actionStart, actionStandUp;

  void ResetAnim();
  void StandUp(float timeDelay) { Run(Rise(timeDelay)); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Rise(float timeDelay);
};

// For a small tank's OnDie: its driver comes out of the wreck.
class MiniTankSpawn : public engine::Component {
 public:
  engine::Ref<Enemy> owner, soliderEplose;
  engine::Ref<engine::Object> FxDiesoliderEplose;

  void Spawn();
  void Fields(engine::FieldList& f) override;
};

// That driver: he appears with a jump to the right, as far as a wall lets him.
class Solider_Eplose : public engine::Component {
 public:
  engine::Ref<Enemy> Icon;
  engine::Curve CurveJump;
  float speedJump = 2, distanceJump = 1;
  engine::LayerMask LayerCheckCollison;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
};

// Each hit keeps his shield up, and him alert, for a while.
class SoldierShieldControllerMover : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;  // "Shield", and "Direction": up or down the screen
  bool TurnOnShield = false;
  float timeTurnOffShield = 2;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void OnStruck();
  engine::Routine HoldShield();
  void Raise(bool up);

  engine::Ref<GroundEnemy> unit;
  engine::RoutineHandle holding;
};

}  // namespace ZD

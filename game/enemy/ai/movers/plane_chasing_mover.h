// Always flies on, and turns after its target as well as it can: it overshoots, flies straight for a while and comes
// back. It stays around its home.
#pragma once

#include <vector>

#include "game/enemy/ai/movers/flying_mover.h"

namespace ZD {

class PlaneChasingMover : public FlyingMover {
 public:
  engine::Vec3 shadowAttackingOffset;   // while it attacks it flies lower
  float LockTime = 3;                   // seconds straight on, and then to one side
  float closeRange = 3, closeTime = 3;  // this near to its target it flies straight on; so long there, it turns aside
  bool lockRotateOnStart = false;
  bool UseCurvePath = false;
  engine::EPath pathType = engine::EPath::CatmullRom;  // of the curve, if it flies one
  bool staticDebug = false;                            // it stays where it is
  bool startAtFirstPath = false;
  std::vector<engine::Vec3> FirstPath;  // from where it appears
  bool usePathMover = false;            // then it flies laps around the target instead, to and fro
  std::vector<engine::Vec3> Path;       // around that

  void Go(const engine::Vec3& /*position*/) override { GoActive(); }
  void GoActive();
  void LockStep();    // to one side for a while
  void LockRotate();  // straight on for a while
  void SetShadowOffset(bool attacking) { attacks = attacking; }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;
  void OnFrame() override;

 private:
  void FlyThrough(std::vector<engine::Vec3> points);
  void TakePath();
  void ChooseGoal();
  void Steer(float seconds);

  engine::Vec3 goal;
  bool isActive = false, chasingMode = false, revert = false, attacks = false;
  bool lockRotate = false, lockStep = false;
  float step = 1, t = 0, tClose = 0, tLockStep = 0;
};

}  // namespace ZD

// The base of movers that belong to an enemy and have their speeds from it, anew in each of its lives.
#pragma once

#include "game/units/base_mover.h"

namespace ZD {

class Enemy;

class EnemyMover : public BaseMover {
 public:
  bool IsMoving() const override;

  void OnCreated() override;
  void OnStarted() override;

 protected:
  virtual void TakeSpeeds();
  void SetMoving(bool on);
  engine::Ref<Enemy> owner;

 private:
  void OnInitStats(GameUnit&) { TakeSpeeds(); }
  void FindOwner();
};

}  // namespace ZD

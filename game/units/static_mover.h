// Pins a unit: whoever asks it to move hears at once that it has arrived, and it stays where it is.
#pragma once

#include "game/units/base_mover.h"

namespace ZD {

class DynamicEnemy;
class Enemy;

class StaticMover : public BaseMover {
 public:
  static StaticMover& Pin(Enemy& unit);  // with the one from an earlier life, if there is any

  void SetStatic();   // in place of the owner's own mover, until that is released or dies
  void SetDynamic();  // gives the own mover back
  BaseMover* Saved() const { return savedMover.Get(); }

  void Go(const engine::Vec3& position) override;
  void Stop() override;
  void Pause() override { Stop(); }
  void Resume() override {}
  void OnStarted() override;

 private:
  void GiveBack();
  engine::Ref<DynamicEnemy> eOwner;
  engine::Ref<BaseMover> savedMover;
};

}  // namespace ZD

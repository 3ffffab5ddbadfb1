// A tank whose turret turns to the target before each attack: bursts from its machine guns, or shells from its cannon.
// Only the first group can be hit, and it falls with that.
#pragma once

#include "game/bosses/main_gun_boss.h"

namespace ZD {

class Miniboss_1 : public MainGunBoss {
 public:
  static constexpr int BURSTS = 0, SHELLS = 1;  // attacks and their groups
  static constexpr int CHARGE = 2;              // never its own choice: its tree may ask for it

  engine::Ref<engine::Object> goreLane;  // marks the way of a charge
  float goreWidth = 1;

  Miniboss_1();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  bool TakeRequest() override;
  engine::Routine Perform(int attack) override;
  float GoreTime() const override { return 5; }

 private:
  engine::Routine AimAndBurst();
  engine::Routine AimAndShell();
  engine::Routine Ram();
};

}  // namespace ZD

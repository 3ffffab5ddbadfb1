// A bomber. Three groups of guns take turns first; without them it is lighter and faster, charges at the vehicle while
// paratroopers jump, and drops bombs along runs straight over it. Its points lie around the place where it starts.
#pragma once

#include "game/bosses/timed_boss.h"

namespace ZD {

class AimingController;
class CommonWeaponSkill;
class DropParatrooperSkill;

class Boss1 : public TimedBoss {
 public:
  static constexpr int ATTACK_1 = 0, ATTACK_2 = 1, ATTACK_3 = 2, ATTACK_4 = 3, ATTACK_5 = 4;  // groups
  static constexpr int BOMB_RUN = 5;                                                          // an attack without one

  engine::Ref<engine::Animator> Anim;
  // What shows which attacks it has: of the first two, and of the charge.
  engine::Ref<engine::Object> Attack1_L_Icon, Attack1_M_Icon, Attack1_R_Icon, Attack2_Icon, Attack4_Icon_1,
      Attack4_Icon_2;
  engine::Vec2 Attack5Position;  // near it each charge begins
  float Phase2MoveSpeedMul = 1.2f;
  engine::Ref<AimingController> aiming;
  std::vector<engine::Ref<DropParatrooperSkill>> paratrooperSkills;  // one of them for each charge
  engine::Ref<CommonWeaponSkill> dropBombSkill;
  float attack6Interval = 0.2f;   // seconds between two bombs
  float attack6Distance = 10;     // how far past the target a run goes
  float maxAttack6Distance = 30;  // longer ones end at Attack5Position
  engine::Vec3 attack6TargetOffset;

  engine::Ref<engine::Object> SmokePrefab;
  int SmokeSortingOrder = 100;
  std::vector<engine::Vec2> SmokePos;  // on its body
  engine::Vec2 DiePosition;            // near it the last flight ends

  using TimedBoss::StopAttack;
  void StopAttack() override { IsAttacking = false; }
  void Die() override { FallApart(); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  std::vector<Choice> Choices() const override;
  engine::Routine Perform(int attack) override;
  void OnGroupFell(int count) override;
  bool FallsFirst() const override { return true; }
  engine::Routine Dying() override;

 private:
  engine::Routine PostInit();
  engine::Routine Charge();
  engine::Routine DropBombs();
  void ShowChargeIcons(bool show);

  engine::Vec3 home;
};

}  // namespace ZD

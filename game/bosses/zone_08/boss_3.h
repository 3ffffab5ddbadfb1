// A gatehouse of nine groups. A row of guns, a heavy one with two doors, and one that warns hold it at first; when
// those six have fallen it opens a turret whose bullets curve, and a gun in each tower. Its ruin stays.
#pragma once

#include "game/bosses/timed_boss.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class SpawnEnemySkill;

class Boss3 : public TimedBoss {
 public:
  static constexpr int ATTACK_1_A = 0, ATTACK_1_B = 1, ATTACK_1_C = 2;  // groups: the row
  static constexpr int ATTACK_2_A = 3, ATTACK_2_B = 4, ATTACK_3 = 5;    // heavy gun, doors, the gun that warns
  static constexpr int ATTACK_4 = 6, ATTACK_5_A = 7, ATTACK_5_B = 8;    // turret, towers
  enum EAttack { ROW, GUN_AND_DOORS, WARNED_SHOTS, SWEEP, TOWERS };

  int Attack5MaxEnemiesAtOnce = 12;  // out of both doors
  engine::Ref<engine::Animator> Anim;
  engine::Ref<SpawnEnemySkill> attack_2B_L, attack_2B_R;
  engine::Ref<engine::Object> attack_3_Icon;
  engine::Ref<engine::Animator> attack_4_Icon, attack_5_A_Icon, attack_5_B_Icon;
  engine::Ref<engine::Object> attack4Transform;                            // has the turret's weapon skill
  engine::Ref<engine::SpriteRenderer> attack_4_Layer_1, attack_4_Layer_2;  // the turret; they sink when it falls

  bool CanAttack2BSpawn() const;
  void Init() override;
  void Despawn(float /*delay*/ = 0) override {}  // its ruin stays

  void Fields(engine::FieldList& f) override;

 protected:
  std::vector<Choice> Choices() const override;
  engine::Routine Perform(int attack) override;
  void OnGroupFell(int count) override;
  engine::Routine Dying() override { return DieAsWreck(); }

 private:
  engine::Routine GunAndDoors();
  engine::Routine HeavyGun();
  engine::Routine Doors();
  engine::Routine WarnedShots();
  engine::Routine Sweep();
  engine::Routine Towers();
  engine::Routine TowerGun(int group);
  engine::Routine NextPhase();

  bool towersAreOpen = false;
};

}  // namespace ZD

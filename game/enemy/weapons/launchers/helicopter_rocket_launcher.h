// Fires a helicopter's missile at a place beside the target, which its warning has marked. The missile hurts as much
// as its own template says.
#pragma once

#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

class HelicopterRocketLauncher : public Weapon {
 public:
  engine::Ref<engine::Object> Icon;  // the missile on the launcher: gone while one flies
  bool UseAttackWarning = false;
  engine::Ref<engine::Object> AttackWarningPrefab;
  bool NeedUpdateAttackWarning = false;  // it follows the target
  engine::Vec3 Offset{1, 0};
  bool RandomTargetPosition = false;  // each warning draws another offset
  float RandomTargetRadius = 0.5f;

  using Weapon::Attack;
  void Attack() override;
  void AttackWarning(bool show) override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { ShowIcon(true); }
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void ShowIcon(bool show) const;
  Mark attackWarning;
};

}  // namespace ZD

// Fires weapons.
#pragma once

#include <vector>

#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class Weapon;

class WeaponSkill : public BaseSkillAction {
 public:
  std::vector<engine::Ref<Weapon>> Weapons;
  bool CanUseWeapon = true;

  void UseWeapons();  // whether it can play or not: for events of animations

  void ChangeOwner(Enemy* owner) override;
  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;
  void Warning(bool show) override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD

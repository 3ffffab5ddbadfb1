// What most enemies attack with: moves the body by its animator's triggers and fires its weapons, which belong to the
// skill's owner.
#pragma once

#include <string>

#include "game/enemy/ai/skills/weapon_skill.h"

namespace engine {
class Animator;
}

namespace ZD {

class CommonWeaponSkill : public WeaponSkill {
 public:
  engine::Ref<engine::Animator> Anim;
  std::vector<std::string> Triggers;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;
  void Warning(bool show) override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;

 protected:
  bool HasNumbers() const { return hasNumbers; }
  void PlayTriggers();
  void FireWeapons();  // if it may
  // Whether the target is so near, and no more than so many degrees aside of a heading.
  bool HasAhead(float heading, float range, float aside) const;

 private:
  bool hasNumbers = false;  // without them it does nothing
};

}  // namespace ZD

// The effect of a captain's skill. The button makes a copy of its template where the vehicle stands and calls Excute;
// from there on the effect is on its own, and destroys itself when it is over.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "game/captains/captain_kinds.h"

namespace ZD {

class BaseActiveSkill : public engine::Component {
 public:
  // A skill's effect at that place, under way. None, with a complaint, when it has no template.
  static BaseActiveSkill* Cast(ESkillCaptain skill, const engine::Vec3& place);

  ESkillCaptain type{};

  virtual void Excute() = 0;  // calls Init itself
  void Fields(engine::FieldList& f) override;

 protected:
  virtual void Init() = 0;  // reads parameters and damage

  // Of the skill's parameter text. They throw when it lacks the key, or has something else there.
  float Number(const std::string& key) const;
  int Count(const std::string& key) const;

  // At the skill level of the captain who rides along. The skills of merged captains have two.
  float Attack() const;
  float FirstAttack() const;
  float SecondAttack() const;
};

}  // namespace ZD

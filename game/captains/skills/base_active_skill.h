// The effect of a captain's skill. The button makes a copy of its template where the vehicle stands and calls Excute;
// from there on the effect is on its own, and destroys itself when it is over.
#pragma once

#include <functional>
#include <string>

#include "engine/core/component.h"
#include "game/captains/captain_kinds.h"

namespace ZD {

class BaseActiveSkill : public engine::Component {
 public:
  // A skill's effect at that place, under way. None, with a complaint, when it lacks its template or a parameter.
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

  // For OnFrame of those that go along with the vehicle.
  void Follow();
  void FollowOrEnd();  // it ends when the vehicle has fallen

  // While the vehicle lives, for so long from the next frame on; then the effect ends.
  void ShootFor(float seconds, float perSecond, std::function<void()> shoot);

 private:
  engine::Routine KeepShooting(float interval, std::function<void()> shoot);
};

}  // namespace ZD

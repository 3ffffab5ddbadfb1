// One take of a skill of the battle. The registry makes a copy of the skill's template and runs it on the vehicle; most
// change the vehicle once, by the numbers of their row in the table, and go.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/component.h"
#include "engine/core/math.h"
#include "game/data/ids/skill_ids.h"

namespace ZD {

class BaseEffect;
class BaseTank;
class GameUnit;

class BaseSkill : public engine::Component {
 public:
  void SetSkill(IDSkill skill) { skillType = skill; }
  void Excute(GameUnit* unit);  // changes nothing but a living vehicle
  void PlayFx(const engine::Vec3& position);
  void Despawn();

  void Fields(engine::FieldList& f) override;

 protected:
  virtual void Apply(BaseTank& tank) = 0;
  virtual bool Lasts() const { return false; }  // it stays after Apply, until it gives itself back

  // Of its row. A share is a percentage as a fraction.
  float Number(const char* key) const;
  float Share(const char* key) const { return Number(key) / 100; }
  int Count(const char* key) const { return static_cast<int>(Number(key)); }

  static void AddAttack(BaseTank& tank, float percent);  // poison and flames follow

 private:
  IDSkill skillType = IDSkill::Multishot;
  engine::Ref<BaseEffect> effectBuff;
  engine::Asset<engine::Sound> sound;
};

}  // namespace ZD

#include "game/enemy/ai/skills/scripted_skill.h"
#include "game/enemy/ai/skills/weapon_skill.h"

namespace ZD {

// Lets another skill warn and fire so many times, for whoever waits for a performance.
class VolleysSkill : public ScriptedSkill {
 public:
  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override { guns->Init(stats, multiplier); }
  void Fields(engine::FieldList& f) override {
    ScriptedSkill::Fields(f);
    f.Required("guns", guns)("Loops", Loops)("warningTime", warningTime)("Rate", Rate);
  }

 private:
  engine::Routine Perform() override {
    for (int i = 0; i < Loops; ++i) {
      guns->Warning(true);
      co_await Wait(warningTime);
      guns->Warning(false);
      guns->Play();
      co_await Wait(Rate);
    }
  }
  void Relax() override {
    if (guns) guns->Warning(false);
  }

  engine::Ref<WeaponSkill> guns;
  int Loops = 1;
  float warningTime = 0.5f, Rate = 1;  // seconds before and after each
};

static const engine::Registered<VolleysSkill> registered;

}  // namespace ZD

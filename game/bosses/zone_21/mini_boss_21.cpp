#include "engine/ai/behaviour_tree.h"
#include "game/bosses/skill_boss.h"
#include "game/effects/combo_fx.h"

namespace ZD {

// A gunner that stays where it is. Events of its template take it from phase to phase.
class MiniBoss21 : public SkillBoss {
 public:
  MiniBoss21() {
    DeathCount = 1;
    lastIndex = -1;
  }
  void GoNextPhase() { ++currentPhase; }

  void Stop() override { StopSkills(); }
  void Resume() override { StartOver(); }
  void Fields(engine::FieldList& f) override {
    SkillBoss::Fields(f);
    f("lastComboFx", lastComboFx)("GoNextPhase", &MiniBoss21::GoNextPhase);
  }

 private:
  bool TakeRequest() override {
    StopSkills();  // of an attack from before its tree began anew
    EndAttack();
    return true;
  }
  engine::Routine Dying() override {
    if (currentPhase == 3) comboFx = lastComboFx;
    return SkillBoss::Dying();
  }

  engine::Ref<ComboFx> lastComboFx;  // what it dies with in the third phase
};

static const engine::Registered<MiniBoss21> registered;

}  // namespace ZD

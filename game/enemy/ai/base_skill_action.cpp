#include "game/enemy/ai/base_skill_action.h"

#include "game/units/enemy.h"

namespace ZD {

void BaseSkillAction::ChangeOwner(Enemy* owner) { Owner = owner; }

void BaseSkillAction::Fields(engine::FieldList& f) {
  f("Owner", Owner)("TimeExecuteSkill", TimeExecuteSkill);
  f("Play", &BaseSkillAction::Play)("Warning", &BaseSkillAction::Warning);
  f("Stop", &BaseSkillAction::Stop)("Kill", &BaseSkillAction::Kill);
}

void BaseSkillAction::OnCreated() {
  if (!Owner) ChangeOwner(object.GetInParents<Enemy>());
}

}  // namespace ZD

#include "game/units/looks/hp_animation.h"

#include <algorithm>

#include "engine/anim/animator.h"

namespace ZD {

static const engine::Registered<ChangeAnimByHp> registered;

void ChangeAnimByHp::HpConfig::Fields(engine::FieldList& f) {
  f("precentHp", precentHp)("triggerString", triggerString);
}

void ChangeAnimByHp::Fields(engine::FieldList& f) { f("owner", owner)("anim", anim)("hpConfigs", hpConfigs); }

void ChangeAnimByHp::OnStarted() {
  if (!owner) owner = object.GetInParents<GameUnit>();
  SortConfigs();
  owner->OnChangeHP.Add(this, &ChangeAnimByHp::OnChangeHP);
}

void ChangeAnimByHp::SortConfigs() {
  left = hpConfigs;
  std::ranges::stable_sort(left, {}, &HpConfig::precentHp);
}

// One at a time: a hit through several of them leaves the others to the next change.
void ChangeAnimByHp::OnChangeHP(float /*value*/, GameUnit& unit) {
  if (left.empty() || unit.CurrentHp() / unit.HP() * 100 > left.back().precentHp) return;
  anim->Trigger(left.back().triggerString);
  left.pop_back();
}

}  // namespace ZD
